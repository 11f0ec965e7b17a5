/*
 * Sets up the screen of a duel's qualifying, and can skip it or start it directly. LoadScreen
 * fills the displays from the current party, Skip completes a lap for everybody still riding, and
 * RideQualifying starts a qualifying cut to one lap and then loads its scene.
 */
#include "game/race_presentation/qualifying/SerieQualifyingManager.h"

#include "engine/base/Error.h"
#include "engine/scene/Register.h"
#include "game/bike/vehicle/RaceSession.h"
#include "game/core/events/EventBus.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/RaceManager.h"
#include "game/race/events/RaceCategoryChangedEvent.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/track/CheckpointController.h"

namespace Orvane::Race {

REGISTER_COMPONENT(SerieQualifyingManager);

Engine::Task<> SerieQualifyingManager::LoadScreen() {
    const auto party = Parties::CurrentParty<Parties::SerieParty>();
    if (!party) throw Engine::InvalidOperation("Party is not SerieParty in SerieQualifyingManager");
    _raceLeaderboardDisplayer->Load();
    _pilotTagDisplayer->Load({party->GetPlayerParticipantPilot(Teams::TeamSlot::PILOT_A),
                              party->GetPlayerParticipantPilot(Teams::TeamSlot::PILOT_B),
                              party->GetRivalParticipantPilot(Teams::TeamSlot::PILOT_A),
                              party->GetRivalParticipantPilot(Teams::TeamSlot::PILOT_B)});
    _raceCameraSwitcher->FocusPilotA();
    // Both loads are called before the first wait, and the screen is ready only when both are
    // done.
    const Engine::Task<> first = _playerPilotAInfoDisplayer->Load(party->Player()->Team.PilotA);
    const Engine::Task<> second = _playerPilotBInfoDisplayer->Load(party->Player()->Team.PilotB);
    co_await first;
    co_await second;
}

void SerieQualifyingManager::Skip() {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (!party) return;
    party->ForEachVehicle([](Vehicle::RacingVehicle& vehicle) {
        // Whoever has finished already is left alone, so his finish isn't raised a second time.
        // The others complete one lap, and only those who are finished by it are raised.
        if (vehicle.IsFinished()) return;
        vehicle.OnCompleteLap();
        if (vehicle.IsFinished()) CheckpointController::OnVehicleFinishedRace.Raise(vehicle);
    });
}

Engine::Task<> RideQualifying() {
    const auto party = Parties::CurrentParty<Parties::SerieParty>();
    if (!party) throw Engine::InvalidOperation("Only a duel can be looked at as a qualifying.");
    party->StartQualifying();
    // Holds its own share of the party, because it runs again when the race starts.
    const auto endWithThisLap = [party] {
        party->ForEachVehicle([](Vehicle::RacingVehicle& vehicle) {
            RaceSession& session = vehicle.Session();
            // The laps are only ever lowered: 5 laps become 1 on lap 0 or 1, and 2 on lap 2.
            session.TotalLaps = std::min(session.TotalLaps, std::max(vehicle.CurrentLap(), 1));
        });
    };
    endWithThisLap();
    // The start gives the duel its laps.
    if (RaceManager* const race = RaceManager::Instance())
        race->OnRaceStarted.Add(*race, endWithThisLap);
    co_await Service::ServiceLocator::Current()
        .Need<SceneLoading::ISceneLoadingService>()
        ->LoadScenesAsync({{"race/Qualifying"}}, {});
    // Raised once the scene has loaded, so that what registers during the loading hears it too.
    EventBus<RaceCategoryChangedEvent>::Raise({RaceScene::Qualifying});
}

}  // namespace Orvane::Race
