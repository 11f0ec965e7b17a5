#pragma once

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/LocalizedText.h"
#include "game/competition/grand_prix/GrandPrixLeaderboardDisplayer.h"
#include "game/competition/grand_prix/GrandPrixSessionDisplayer.h"
#include "game/competition/track/TrackDisplayer.h"
#include "game/core/commands/CommandSequencer.h"
#include "game/core/timer/LoopingTimer.h"
#include "game/economy/race_pass/GrandPrixRacePassController.h"
#include "game/records/competition/GrandPrixPlayerData.h"

namespace Orvane {

/// One weekend of the Grand Prix page: its three parts, the way into each, and its board.
class GrandPrixManager final : public Engine::Component {
public:
    void Initialize(std::shared_ptr<GrandPrixData> grandPrix);
    void Show();
    void Hide();
    void ShowRacePass();
    void HideRacePass();
    void ShowLeaderboard();
    void HideLeaderboard();

    // Only while the weekend runs. The first press counts.
    void InitQualifications();
    void InitSprint();
    void InitGrandPrix();
    /// The last part that was ridden once more, for testers.
    void StartRace();

    void OnCreated() override;

private:
    const GrandPrixPlayerData& Weekend() const;
    /// When it begins or ends, or that it is over.
    void ShowTime();
    void ShowSessions();
    void ShowRewards();
    template <class TParty>
    void Enter();

    Engine::Ref<Engine::CanvasGroup> _canvasGroup;
    Engine::Ref<Engine::LocalizedText> _grandPrixTitle;
    Engine::Ref<Engine::Label> _datesText;
    Engine::Ref<Engine::LocalizedText> _timeText;
    Engine::Ref<Engine::Label> _pointsText;  // of all three parts
    Engine::Ref<TrackDisplayer> _trackDisplayer;
    Engine::Ref<Engine::Image> _trackBackground;
    std::vector<Engine::Ref<GrandPrixSessionDisplayer>> _sessions;
    Engine::Ref<Engine::Label> _rewardsText;  // how many wait on the race pass
    Engine::Ref<Engine::CanvasGroup> _grandPrixRacePass;
    Engine::Ref<RacePass::GrandPrixRacePassController> _grandPrixRacePassController;
    Engine::Ref<Engine::Object> _leaderboardButton;
    Engine::Ref<Engine::CanvasGroup> _grandPrixLeaderboard;
    Engine::Ref<GrandPrixLeaderboardDisplayer> _grandPrixLeaderboardDisplayer;
    Engine::Ref<CommandSequencer> _grandPrixMatchmakingSequencer;

    std::shared_ptr<GrandPrixData> _grandPrix;
    Engine::Subscription _followsRacePass;
    Engine::Share<Timer::LoopingTimer> _clock;
    bool _isLeaving = false;  // further taps on a button change nothing

    BOOST_DESCRIBE_CLASS(GrandPrixManager, (Component),
                         (Show, Hide, ShowRacePass, HideRacePass, ShowLeaderboard, HideLeaderboard,
                          InitQualifications, InitSprint, InitGrandPrix, StartRace),
                         (),
                         (_canvasGroup, _grandPrixTitle, _datesText, _timeText, _pointsText,
                          _trackDisplayer, _trackBackground, _sessions, _rewardsText,
                          _grandPrixRacePass, _grandPrixRacePassController, _leaderboardButton,
                          _grandPrixLeaderboard, _grandPrixLeaderboardDisplayer,
                          _grandPrixMatchmakingSequencer))
};

}  // namespace Orvane
