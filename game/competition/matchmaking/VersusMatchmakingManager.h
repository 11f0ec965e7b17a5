#pragma once

#include "engine/ui/Slider.h"
#include "game/boot/managers/BaseSceneManager.h"
#include "game/competition/matchmaking/AsyncMatchmaker.h"
#include "game/competition/matchmaking/MatchupDisplayer.h"
#include "game/competition/parties/Party.h"
#include "game/competition/series/SerieInfoDisplayer.h"
#include "game/core/commands/CommandSequencer.h"
#include "game/core/timer/CountupTimer.h"
#include "game/race_presentation/track/TrackDisplayer.h"

namespace Orvane::Matchmaking {

/// Between the series and the race: finds the opponents of the hosted duel, shows the rival, and
/// then has the race loaded.
class VersusMatchmakingManager : public BaseSceneManager {
public:
    static constexpr float MINIMUM_LOADING_TIME = 3;  // s for which the rival is seen

protected:
    Engine::Task<> OnLoadingComplete() override;
    Engine::Task<> OnSetupFailed() override;

private:
    static bool IsOffline();

    Engine::Task<> InitializeMatchmaking();
    void InitializeUI();
    Engine::Task<> CreateParticipants();
    void LogParticipants() const;
    void CountAsLoseForAntiCheat();

    // One after the other, each when all scenes have been set up.
    void BeginRaceLoading();
    void BeginUnloadSequence();
    Engine::Task<> LoadRace();
    void UpdateLoadingProgress();

    Engine::Ref<CommandSequencer> _raceSequencer;
    Engine::Ref<CommandSequencer> _onboardingRaceSequencer;
    Engine::Ref<MatchupDisplayer> _matchupDisplayer;
    Engine::Ref<SerieInfoDisplayer> _serieInfoDisplayer;
    Engine::Ref<TrackDisplayer> _trackDisplayer;
    Engine::Ref<Engine::Label> _rewardText;
    Engine::Ref<Engine::Slider> _slider;
    Engine::Ref<Engine::Object> _rewardGroup;
    Engine::Event<> _onStartedLoad;
    Engine::Event<> _onFinishedLoad;

    Engine::Share<Parties::Party> _party;
    Engine::Share<Timer::CountupTimer> _countupTimer;  // since the opponents are known

    BOOST_DESCRIBE_CLASS(VersusMatchmakingManager, (BaseSceneManager), (), (),
                         (_raceSequencer, _onboardingRaceSequencer, _matchupDisplayer,
                          _serieInfoDisplayer, _trackDisplayer, _rewardText, _slider, _rewardGroup,
                          _onStartedLoad, _onFinishedLoad))
};

/// The first series has only sun, the second no rain.
WeatherType DrawWeather(const Parties::Party& party);

}  // namespace Orvane::Matchmaking
