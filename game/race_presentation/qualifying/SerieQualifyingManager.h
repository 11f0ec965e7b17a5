#pragma once

#include "game/race_presentation/cameras/RaceCameraSwitcher.h"
#include "game/race_presentation/hud/PilotTagDisplayer.h"
#include "game/race_presentation/hud/RaceLeaderboardDisplayer.h"
#include "game/race_presentation/qualifying/QualifPilotInfoDisplayer.h"
#include "game/race_presentation/screens/RaceSceneManager.h"

namespace Orvane::Race {

/// A duel's qualifying while it is ridden.
class SerieQualifyingManager final : public RaceSceneManager {
public:
    /// Whoever is still on his lap has ridden it.
    void Skip();

protected:
    Engine::Task<> LoadScreen() override;

private:
    Engine::Ref<UI::RaceLeaderboardDisplayer> _raceLeaderboardDisplayer;
    Engine::Ref<RaceCameraSwitcher> _raceCameraSwitcher;
    Engine::Ref<UI::PilotTagDisplayer> _pilotTagDisplayer;
    Engine::Ref<QualifPilotInfoDisplayer> _playerPilotAInfoDisplayer;
    Engine::Ref<QualifPilotInfoDisplayer> _playerPilotBInfoDisplayer;

    BOOST_DESCRIBE_CLASS(SerieQualifyingManager, (RaceSceneManager), (Skip), (),
                         (_raceLeaderboardDisplayer, _raceCameraSwitcher, _pilotTagDisplayer,
                          _playerPilotAInfoDisplayer, _playerPilotBInfoDisplayer))
};

/// The present duel, timed in pieces and looked at as a qualifying. Duels only simulate theirs, so
/// it is testers who see it.
Engine::Task<> RideQualifying();

}  // namespace Orvane::Race
