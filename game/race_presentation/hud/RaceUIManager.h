#pragma once

#include "game/core/commands/CommandSequencer.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/race_presentation/hud/PilotTagDisplayer.h"
#include "game/race_presentation/hud/RaceGaps.h"
#include "game/race_presentation/hud/RaceHUDHeader.h"
#include "game/race_presentation/hud/RaceLeaderboardDisplayer.h"
#include "game/race_presentation/hud/RacePilotView.h"
#include "game/race_presentation/map/MinimapUI.h"
#include "game/race_presentation/map/TopViewController.h"
#include "game/race_presentation/screens/RaceSceneManager.h"

namespace Orvane::Race::UI {

/// What the player sees over the race and leads his riders with. The controls come when the start
/// is over; when the race is scored, its results are shown.
class RaceUIManager final : public RaceSceneManager {
public:
    /// The tutorial's race begins without the tags of the player's own riders.
    void ResetTagVisibility();

    void OnCreated() override;

protected:
    Engine::Task<> LoadScreen() override;

private:
    void ShowControls(bool areShown);
    void TagRiders();
    void OnRiderFinished();
    void OnRaceCompleted();
    void ShowResults();

    Engine::Ref<RaceHUDHeader> _header;
    Engine::Ref<RaceGaps> _gaps;
    Engine::Ref<RaceLeaderboardDisplayer> _leaderboard;
    Engine::Ref<PilotTagDisplayer> _tags;
    Engine::Ref<TopView::TopViewController> _topView;
    Engine::Ref<MinimapUI> _minimap;
    std::vector<Engine::Ref<RacePilotView>> _pilotViews;
    std::vector<Engine::Ref<Engine::Object>> _elementsToDisableBeforeStart;
    std::vector<Engine::Ref<Engine::Object>> _elementsToDisableDuringOnboarding;
    Engine::Ref<Engine::CanvasGroup> _middleButtons;  // of no use once both riders are home
    Engine::Event<> _onResults;
    int _ridersToFinish = 0;
    Engine::Share<Timer::CountdownTimer> _resultsTimer;

    BOOST_DESCRIBE_CLASS(RaceUIManager, (RaceSceneManager), (ShowControls, ResetTagVisibility), (),
                         (_header, _gaps, _leaderboard, _tags, _topView, _minimap, _pilotViews,
                          _elementsToDisableBeforeStart, _elementsToDisableDuringOnboarding,
                          _middleButtons, _onResults))
};

}  // namespace Orvane::Race::UI
