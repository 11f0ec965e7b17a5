#include "game/race_presentation/cameras/RaceCameraController.h"

#include "engine/audio/EngineSound.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/RaceControlEvent.h"
#include "game/race/events/RacePIPFinishedEvent.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/vehicle/BikeControllerComponent.h"
#include "game/race_presentation/cameras/RaceCameraFocusEvent.h"
#include "game/race_presentation/cameras/RaceCameraThirdViewEvent.h"
#include "game/race_presentation/cameras/SpeedCameraElastic.h"

using Orvane::Vehicle::RacingVehicle;

namespace Orvane::Race {

REGISTER_COMPONENT(RaceCameraController);

namespace {

constexpr int Pilots[] = {0, 1};

const Zelvic::BikeController& BikeOf(const RacingVehicle& vehicle) {
    return static_cast<const Zelvic::BikeController&>(vehicle.Controller());
}

/// The followed bike stands out from the pack, and the wind is heard around it alone.
void SetSound(const RacingVehicle* vehicle, bool isFollowed) {
    if (!vehicle) return;
    using enum Engine::EngineSoundKind;
    vehicle->Controller().IsPlayerVehicle = isFollowed;
    if (auto* sound = vehicle->Controller().GetObject().GetBelow<Engine::EngineSound>(true))
        sound->SetKind(isFollowed ? Player : Opponent);
}

}  // namespace

void RaceCameraController::OnCreated() {
    EventBus<RaceControlEvent>::Register(*this, &RaceCameraController::SetupCameraFocus);
}

void RaceCameraController::SetupCameraFocus() {
    EventBus<RaceControlEvent>::Unregister(*this, &RaceCameraController::SetupCameraFocus);
    _party = Parties::CurrentParty();
    for (const int index : Pilots) {
        RacingVehicle* vehicle = VehicleOfPilot(index);
        if (!vehicle) continue;
        _finishes[index] =
            vehicle->OnFinishedRace.Add(*this, [this, index] { OnPilotFinished(index); });
        _dropOuts[index] =
            vehicle->OnDNFRace.Add(*this, [this, index](RacingVehicle&) { OnPilotOut(index); });
    }
    FocusPilotA();
}

RacingVehicle* RaceCameraController::VehicleOfPilot(int index) const {
    if (!_party || !_party->Player()) return nullptr;
    const Pilot* pilot = _party->GetPlayerParticipantPilot(index).Rider;
    return pilot && pilot->BikeController() ? &pilot->BikeController()->RacingVehicle() : nullptr;
}

Engine::Object* RaceCameraController::FollowedBike() const {
    const Engine::VirtualCamera* camera = _cameraRig ? _cameraRig->RaceCamera() : nullptr;
    return camera ? camera->Target.Get() : nullptr;
}

void RaceCameraController::AssignPlayerBikeTransform(int index) {
    if (index != 0 && index != 1) {
        Engine::Log::Warning("Index out of range for player pilots. Defaulting to null.");
        if (_cameraRig) _cameraRig->SetTarget(nullptr);
        return;
    }
    RacingVehicle* vehicle = VehicleOfPilot(index);
    if (!vehicle) return;
    _currentPilotIndex = index;
    SetSound(vehicle, true);
    SetSound(VehicleOfPilot(1 - index), false);
    if (BikeOf(*vehicle).InCrash()) return;

    if (_cameraRig) {
        _cameraRig->SetTarget(&vehicle->Controller().GetObject());
        const Engine::VirtualCamera* thirdPerson = _cameraRig->ThirdPersonCamera();
        if (auto* elastic =
                thirdPerson ? thirdPerson->GetObject().Get<SpeedCameraElastic>() : nullptr)
            elastic->SetTarget(vehicle->Controller().RB());
    }
    SwitchCamera(vehicle->IsFinished() ? CameraType::FINISH : CameraType::RACE);
    EventBus<RaceCameraFocusEvent>::Raise({vehicle, index});
}

void RaceCameraController::SwitchCamera(CameraType type) {
    _currentCameraType = type;
    if (!_cameraRig) return;
    const bool isClose = type == CameraType::RACE && _useThirdPersonCamera;
    const CameraType seen = isClose ? CameraType::THIRD_PERSON : CameraType::RACE;
    _cameraRig->SwitchCamera(type == CameraType::FINISH ? type : seen);
    (type == CameraType::FINISH ? _onFinishShown : _onRaceShown).Raise();
}

void RaceCameraController::ToggleThirdPersonCamera(bool isOn) {
    _useThirdPersonCamera = isOn;
    SwitchCamera(_currentCameraType);
    EventBus<RaceCameraThirdViewEvent>::Raise({isOn});
}

// Whoever was followed before: the player has seen one rider's finish, and the other one still
// rides.
void RaceCameraController::OnPilotFinished(int index) {
    if (_currentPilotIndex == index) AssignPlayerBikeTransform(index);
    if (_finishCameraTimer) _finishCameraTimer->Dispose();
    _finishCameraTimer = Engine::MakeShare<Timer::CountdownTimer>(*this, _finishCameraTime);
    _finishCameraTimer->OnTimerStop.Add(*this,
                                        [this, index] { AssignPlayerBikeTransform(1 - index); });
    _finishCameraTimer->Start();
    EventBus<RacePIPFinishedEvent>::Raise({VehicleOfPilot(index), _finishCameraTime});
}

void RaceCameraController::OnPilotOut(int index) {
    _finishes[index].Remove();
    _dropOuts[index].Remove();
    AssignPlayerBikeTransform(1 - index);
}

}  // namespace Orvane::Race
