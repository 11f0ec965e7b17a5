/*
 * Dresses the stage behind the choice of tyres and drinks. Loading listens for the choice's
 * events, puts the race's camera to sleep and then loads the main bike and the riders one after
 * another. `_tires` holds the latest choice for each position, and FitTire reads it whenever a
 * bike is ready, so a choice made during loading isn't lost. Destruction wakes the race's camera
 * again.
 */
#include "game/race_presentation/tires/TireSelection3DManager.h"

#include "engine/base/Waits.h"
#include "engine/scene/Application.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/TireSelectionShowRiderEvent.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/Party.h"
#include "game/race/state/RaceStateController.h"
#include "game/race_presentation/tires/TireSelectionManager.h"

namespace Orvane::Tires::Selection {

REGISTER_COMPONENT(TireSelection3DManager);

namespace {

constexpr std::chrono::milliseconds WayToTheWheel{500};  // of the camera

}  // namespace

Engine::Task<> TireSelection3DManager::OnLoadingComplete() {
    // The choice may be over already, or the race has been left.
    const Race::RaceStateController* const race = Race::RaceStateController::Instance();
    // Nothing is loaded then, and the finish is announced at once, since OnCompleted may never
    // come.
    if (!race || !race->RaceTireSelectionState || race->RaceTireSelectionState->IsFinished()) {
        _onFinishedLoad.Raise();
        return {};
    }
    race->RaceTireSelectionState->OnCompleted.Add(*this, [this] { _onFinishedLoad.Raise(); });
    EventBus<Race::TireSelectionCameraEvent>::Register(
        *this, [this](const Race::TireSelectionCameraEvent& event) {
            OnTireCameraEvent(event).Forget("a tyre on the stage");
        });
    EventBus<Race::TireSelectionShowRiderEvent>::Register(
        *this, &TireSelection3DManager::OnTireShowRiderEvent);
    // Kept, because OnDestroyed must wake this same camera. After the early return above it stays
    // empty, and waking it does nothing.
    _raceCamera = Engine::Camera::Main();
    SetRaceCameraWorking(false);
    return LoadVisuals();
}

void TireSelection3DManager::OnDestroyed() {
    BaseSceneManager::OnDestroyed();
    SetRaceCameraWorking(true);
}

void TireSelection3DManager::SetRaceCameraWorking(bool isWorking) const {
    if (_raceCamera) _raceCamera->SetEnabled(isWorking);
}

Engine::Task<> TireSelection3DManager::LoadVisuals() {
    const auto party = Parties::CurrentParty();
    if (!party || Engine::Application::Options().IsHeadless) co_return;
    // What the bikes wear until the player chooses.
    _tires.fill(TireSelectionManager::UsualTire(party->WeatherType));
    const Engine::Share<Pilot> pilot(
        party->GetPlayerParticipantPilot(Teams::TeamSlot::PILOT_A).Rider);
    if (!pilot) co_return;
    co_await LoadBike(_visualLoader, pilot);
    // The stage can be destroyed during a wait, so IsAlive is asked before `_pilots` is touched
    // again.
    for (std::size_t rider = 0; IsAlive() && rider < _pilots.size(); ++rider)
        co_await LoadPilot(_pilots[rider]);
}

Engine::Task<> TireSelection3DManager::LoadBike(Engine::Ref<Vehicle::VisualLoader> place,
                                                Engine::Share<Pilot> pilot) {
    const Bikes::BikeData& bike = *pilot->Bike->Data;
    co_await _visualLoaderManager->LoadVisual(place, bike.VehiculeDataName, bike.LiveryName,
                                              pilot->Data->NumberID);
    // They may have been chosen meanwhile.
    co_await FitTire(place, TirePosition::FRONT);
    // Each call reads `_tires` when it starts, so the rear one sees a choice made while the front
    // one was loading.
    co_await FitTire(place, TirePosition::REAR);
}

Engine::Task<> TireSelection3DManager::FitTire(Engine::Ref<Vehicle::VisualLoader> place,
                                               TirePosition position) {
    // A bike whose body hasn't come yet is skipped: LoadBike fits its tyres after loading it.
    if (place && place->Body())
        co_await _visualLoaderManager->SetBikeTiresMaterials(
            place->Body(), position, _tires[static_cast<std::size_t>(position)]);
}

Engine::Task<> TireSelection3DManager::LoadPilot(PilotObject place) {
    const auto party = Parties::CurrentParty();
    const Engine::Share<Pilot> pilot(party ? party->GetPlayerParticipantPilot(place.Slot).Rider
                                           : nullptr);
    if (!pilot) co_return;
    const Bikes::BikeData& bike = *pilot->Bike->Data;
    // A copy of its own, as the members can't be relied on after a wait. It is checked again
    // before each use.
    const Engine::Ref<Vehicle::VisualLoaderManager> looks = _visualLoaderManager;
    co_await LoadBike(place.Bike, pilot);
    if (looks) co_await looks->LoadPilotHelmetVisual(place.Transform, pilot->Data->NumberID);
    if (looks)
        co_await looks->LoadPilotSuitVisual(place.Transform, bike.VehiculeDataName,
                                            bike.LiveryName);
}

// Takes the event by value, because the coroutine goes on after the sender's event is gone.
Engine::Task<> TireSelection3DManager::OnTireCameraEvent(Race::TireSelectionCameraEvent event) {
    _cameraManager->OnTireCameraEvent(event);
    // Before the first wait, so that bikes still loading pick it up.
    _tires[static_cast<std::size_t>(event.Position)] = event.Type;
    for (std::size_t rider = 0; IsAlive() && rider < _pilots.size(); ++rider)
        co_await FitTire(_pilots[rider].Bike, event.Position);
    // The main bike changes its tyre only when the camera has had time to reach the wheel. Two
    // choices for one wheel within this time both fit the later one.
    co_await Engine::Delay(WayToTheWheel, DestructionToken());
    co_await FitTire(_visualLoader, event.Position);
}

void TireSelection3DManager::OnTireShowRiderEvent() {
    _cameraManager->SetRider();
    _motorParent->SetActive(false);
    _riderParent->SetActive(true);
}

}  // namespace Orvane::Tires::Selection
