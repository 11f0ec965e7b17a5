#pragma once

#include <optional>

#include "engine/ui/Slider.h"
#include "game/competition/leagues/PlayerComparisonPopupDisplayer.h"
#include "game/competition/matchmaking/AsyncMatchmaker.h"
#include "game/competition/matchmaking/MatchupDisplayer.h"
#include "game/competition/track/TrackDisplayer.h"
#include "game/core/commands/CommandSequencer.h"
#include "game/core/online/Undisturbed.h"
#include "game/core/scenes/BaseSceneManager.h"
#include "game/core/timer/CountupTimer.h"
#include "game/race/parties/Party.h"

namespace Orvane::Matchmaking {

/// Between the menu and a race: finds the participants of the hosted party, shows who races, and
/// then has the race loaded.
class MatchmakingManager : public BaseSceneManager {
public:
    static constexpr std::string_view Optional[] = {"Comparison"};
    static constexpr float MINIMUM_LOADING_TIME = 3;  // s for which the riders are seen
    /// A longer search is shown.
    static constexpr std::chrono::milliseconds ShortSearch{1500};

protected:
    using Participants = AsyncMatchmaker::Participants;

    Engine::Task<> OnLoadingComplete() final;
    Engine::Task<> OnSetupFailed() override;

    /// Shows what is known before there are participants.
    virtual void ShowParty(Parties::Party& party) = 0;
    virtual Engine::Task<Participants> FindParticipants(Engine::Share<Parties::Party> party) = 0;
    virtual CommandSequencer& RaceSequencer() const { return *_raceSequencer; }

    static std::shared_ptr<Parties::Participant> PlayerHimself();

private:
    Engine::Task<> ShowSearch();
    void ShowOpponents(bool areShown);
    void LogParticipants() const;
    // One after the other, each when all scenes have been set up.
    void BeginRaceLoading();
    void BeginUnloadSequence();
    Engine::Task<> LoadRace();
    /// Whoever looks at both teams isn't torn away. Once the race is loaded nobody can.
    Engine::Task<> EndComparison();
    void UpdateLoadingProgress();

    Engine::Ref<CommandSequencer> _raceSequencer;
    Engine::Ref<MatchupDisplayer> _matchupDisplayer;
    Engine::Ref<League::PlayerComparisonPopupDisplayer> _comparison;  // of a duel
    Engine::Ref<TrackDisplayer> _trackDisplayer;
    Engine::Ref<Engine::Slider> _slider;
    Engine::Ref<Engine::Object> _searching;
    std::vector<Engine::Ref<Engine::Object>> _opponents;  // seen once they are there
    Engine::Event<> _onStartedLoad;
    Engine::Event<> _onSearchEnded;  // the player has seen it
    Engine::Event<> _onFinishedLoad;

    Engine::Share<Parties::Party> _party;
    std::optional<Undisturbed> _undisturbed;  // from the booking of the race until it has begun
    Engine::Share<Timer::CountupTimer> _countupTimer;  // since the participants are known
    bool _isSearchShown = false;
    bool _isWaitedFor = false;  // all else is set up

    BOOST_DESCRIBE_CLASS(MatchmakingManager, (BaseSceneManager), (), (),
                         (_raceSequencer, _matchupDisplayer, _comparison, _trackDisplayer, _slider,
                          _searching, _opponents, _onStartedLoad, _onSearchEnded, _onFinishedLoad))
};

}  // namespace Orvane::Matchmaking
