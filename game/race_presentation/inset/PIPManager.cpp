/*
 * Chooses between a crash, a finish and the followed rider for the inset, and tells both its
 * camera and its view. Events of the race store a state and a vehicle and start one shared timer;
 * RefreshVisibility then turns these into a picture, and EndPIP clears them when the timer stops.
 * While the view from above is open, the followed rider takes precedence, but crashes and finishes
 * are still recorded and timed, so one that still runs appears when the map closes.
 */
#include "game/race_presentation/inset/PIPManager.h"

#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/driving/riders/Ragdoll.h"
#include "game/race/events/RacePIPCrashHideEvent.h"
#include "game/race_presentation/cameras/RaceCameraController.h"
#include "game/race_presentation/cameras/RaceCameraFocusEvent.h"
#include "game/race_presentation/map/MinimapInteractEvent.h"
#include "game/records/GameState.h"
#include "game/records/IGameStateService.h"
#include "game/records/LocalData.h"

namespace Orvane::Race {

using Vehicle::RacingVehicle;

REGISTER_COMPONENT(PIPManager);

namespace {

/// A race of the testers has no player, and no settings.
Engine::Share<const LocalSave::LocalData> StoredSettings() {
    if (!Service::ServiceLocator::Current().Has<GameStateSystem::IGameStateService>()) return {};
    return GameStateSystem::GameState::Current().LocalData;
}

Engine::Object* BikeOf(const Engine::Ref<RacingVehicle>& vehicle) {
    return vehicle ? &vehicle->Controller().GetObject() : nullptr;
}

/// The middle of the rider's figure, which flies apart from his bike once he falls.
Engine::Object* HipsOf(const RacingVehicle& vehicle) {
    // The cast is unchecked: each vehicle shown here must have a BikeControllerComponent as its
    // controller.
    const auto& bike = static_cast<Vehicle::BikeControllerComponent&>(vehicle.Controller());
    for (const Engine::Ref<Engine::Object>& element : bike.VisibleElements)
        if (element && element->Get<Vehicle::Ragdoll>()) return element->FindDeep("Hips");
    return &bike.GetObject();  // it has no looks
}

}  // namespace

bool PIPManager::PIPSettingEnabled() const {
    const auto settings = StoredSettings();
    // Without stored settings the picture counts as switched on.
    return !settings || settings->IsPictureInPictureEnabled();
}

void PIPManager::OnCreated() {
    // The followed rider is read once from the camera here, and later changes come by
    // RaceCameraFocusEvent.
    _pipCameraController = Engine::Scenes::FindFirst<PIPCameraController>();
    if (const auto* camera = Engine::Scenes::FindFirst<RaceCameraController>())
        _playerVehicle = camera->FollowedVehicle();
    EventBus<RacePIPCrashEvent>::Register(*this, &PIPManager::OnCrash);
    EventBus<RacePIPFinishedEvent>::Register(*this, &PIPManager::OnFinish);
    EventBus<RaceCameraFocusEvent>::Register(*this, [this](const RaceCameraFocusEvent& event) {
        _playerVehicle = event.Vehicle;
        if (_topView) ShowPlayer();
        RefreshVisibility();
    });
    EventBus<MinimapInteractEvent>::Register(
        *this, [this](const MinimapInteractEvent& event) { OnTopView(event.IsOpen()); });
    if (const auto settings = StoredSettings())
        settings->OnBecomeDirty.Add(*this, &PIPManager::OnSettingChanged);
}

void PIPManager::OnCrash(const RacePIPCrashEvent& event) {
    if (PIPSettingEnabled()) _state = PIPState::Crash;
    // This must come before the new vehicle is stored, or the hide event for the previous crash
    // would be lost. It also happens with the picture switched off: vehicle and timer are kept
    // regardless of the setting, so each crash still gets its hide event.
    TellCrashIsOver();
    _crashVehicle = event.RacingVehicle;
    StartTimer(_displayTime);
    RefreshVisibility();
}

void PIPManager::OnFinish(const RacePIPFinishedEvent& event) {
    // A rider who did not finish leaves the state as it was, though the timer starts anew.
    if (PIPSettingEnabled() && event.RacingVehicle && !event.RacingVehicle->IsDNF())
        _state = PIPState::Finish;
    _finishVehicle = event.RacingVehicle;
    StartTimer(event.DisplayDuration);
    RefreshVisibility();
}

void PIPManager::OnTopView(bool isOpen) {
    // Stored before the setting is checked, because OnSettingChanged needs it if the player
    // switches the picture on while the map is open.
    _topView = isOpen;
    if (!PIPSettingEnabled()) return;
    if (isOpen) {
        ShowPlayer();
        _view->Show();
    }
    RefreshVisibility();
}

void PIPManager::OnSettingChanged() {
    if (!PIPSettingEnabled()) {
        _view->Hide();
    } else if (_topView) {
        ShowPlayer();
        _view->Show();
    }
}

void PIPManager::ShowPlayer() {
    if (_pipCameraController) _pipCameraController->ShowPlayer(BikeOf(_playerVehicle));
}

void PIPManager::StartTimer(float seconds) {
    // The old countdown has to go first, or it would end the new picture too early. With 5 s for a
    // crash, a second fall after 3 s keeps the picture until 8 s, not 5 s.
    if (_pipTimer) _pipTimer->Dispose();
    _pipTimer = Engine::MakeShare<Timer::CountdownTimer>(*this, seconds);
    _pipTimer->OnTimerStop.Add(*this, &PIPManager::EndPIP);
    _pipTimer->Start();
}

void PIPManager::EndPIP() {
    TellCrashIsOver();
    _state = PIPState::None;
    _finishVehicle = nullptr;
    RefreshVisibility();
}

void PIPManager::TellCrashIsOver() {
    // The field is emptied before the event is raised, so a crash is reported once, even if a
    // handler leads back here.
    if (const auto vehicle = std::exchange(_crashVehicle, nullptr))
        EventBus<RacePIPCrashHideEvent>::Raise({vehicle});
}

// Over the map the picture is the followed rider's, whatever happens meanwhile.
void PIPManager::RefreshVisibility() {
    if (_topView || !PIPSettingEnabled()) return;
    if (_state == PIPState::Crash && _crashVehicle) {
        if (_pipCameraController) _pipCameraController->ShowCrash(HipsOf(*_crashVehicle));
        // A finish of the followed rider falls through to Hide, since the main camera shows him
        // already.
        _view->ShowCrash(*_crashVehicle);
    } else if (_state == PIPState::Finish && _finishVehicle &&
               !(_finishVehicle == _playerVehicle)) {
        if (_pipCameraController) _pipCameraController->ShowFinish(BikeOf(_finishVehicle));
        _view->Show();
    } else {
        _view->Hide();
    }
}

}  // namespace Orvane::Race
