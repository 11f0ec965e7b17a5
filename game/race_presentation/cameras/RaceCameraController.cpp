/*
 * Points the camera rig, the motor sounds and the trackside cameras at one of the player's two
 * bikes. Before the riders take control, ShowStart and FollowStart run the RideOff of the race
 * camera. The first RaceControlEvent then ends that, subscribes to both riders' finish and
 * drop-out, and focuses the first rider. From there each change of rider goes through
 * AssignPlayerBikeTransform, and each change of view through SwitchCamera.
 */
#include "game/race_presentation/cameras/RaceCameraController.h"

#include "engine/audio/EngineSound.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/bike/events/RaceControlEvent.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/RacePIPFinishedEvent.h"
#include "game/race/parties/IPartyService.h"
#include "game/race_presentation/cameras/RaceCameraFocusEvent.h"
#include "game/race_presentation/cameras/RaceCameraThirdViewEvent.h"
#include "game/race_presentation/cameras/SpeedCameraElastic.h"
#include "game/race_presentation/cameras/TracksideCameraController.h"

using Orvane::Teams::TeamSlot;
using Orvane::Vehicle::RacingVehicle;

namespace Orvane::Race {

REGISTER_COMPONENT(RaceCameraController);

namespace {

constexpr float LoudnessInPack = 0.45f;  // of a motor, beside the followed one

constexpr TeamSlot OtherOf(TeamSlot rider) {
    return rider == TeamSlot::PILOT_A ? TeamSlot::PILOT_B : TeamSlot::PILOT_A;
}

// The cast is unchecked, so the vehicle's controller must be a Zelvic::BikeController.
const Zelvic::BikeController& BikeOf(const RacingVehicle& vehicle) {
    return static_cast<const Zelvic::BikeController&>(vehicle.Controller());
}

}  // namespace

void RaceCameraController::OnCreated() {
    EventBus<RaceControlEvent>::Register(*this, &RaceCameraController::SetupCameraFocus);
}

// It sits on the race camera's own object. Null if the rig, its race camera or the component is
// not there.
RideOff* RaceCameraController::Start() const {
    const Engine::VirtualCamera* const camera = _cameraRig ? _cameraRig->RaceCamera() : nullptr;
    return camera ? camera->GetObject().Get<RideOff>() : nullptr;
}

// _party is read first because VehicleOfPilot looks in it. The test for a vehicle must stand
// before IsTimedQualifying: a vehicle proves that _party is not null.
void RaceCameraController::ShowStart() {
    _party = Parties::CurrentParty();
    const RacingVehicle* const vehicle = VehicleOfPilot(TeamSlot::PILOT_A);
    if (!vehicle || !Start() || _party->IsTimedQualifying()) return;
    _cameraRig->SetTarget(&vehicle->Controller().GetObject());
    _cameraRig->SwitchCamera(CameraType::RACE);
    Hear(*vehicle);
    Start()->Wait();
}

// If no bike is followed yet, ShowStart is tried once more. Where it declines, as in timed
// qualifying, there is still no target and nothing rides off.
void RaceCameraController::FollowStart() {
    if (!FollowedBike()) ShowStart();
    if (FollowedBike()) Start()->Go();
}

// Runs for the first RaceControlEvent only, since it unregisters itself at once. So the handlers
// below are added a single time.
void RaceCameraController::SetupCameraFocus() {
    EventBus<RaceControlEvent>::Unregister(*this, &RaceCameraController::SetupCameraFocus);
    _party = Parties::CurrentParty();
    if (Start()) Start()->End();
    for (const TeamSlot rider : Teams::TeamSlots) {
        RacingVehicle* vehicle = VehicleOfPilot(rider);
        if (!vehicle) continue;
        // Kept by rider, so that OnPilotOut can remove the two of the one who is out and leave the
        // other's.
        _finishes[rider] =
            vehicle->OnFinishedRace.Add(*this, [this, rider] { OnPilotFinished(rider); });
        _dropOuts[rider] =
            vehicle->OnDNFRace.Add(*this, [this, rider](RacingVehicle&) { OnPilotOut(rider); });
    }
    FocusPilotA();
}

// Goes from the party to the pilot to his bike, and gives null as soon as one link is missing.
RacingVehicle* RaceCameraController::VehicleOfPilot(TeamSlot rider) const {
    if (!_party || !_party->Player()) return nullptr;
    const Pilot* pilot = _party->GetPlayerParticipantPilot(rider).Rider;
    return pilot && pilot->BikeController() ? &pilot->BikeController()->RacingVehicle() : nullptr;
}

Engine::Object* RaceCameraController::FollowedBike() const {
    const Engine::VirtualCamera* camera = _cameraRig ? _cameraRig->RaceCamera() : nullptr;
    return camera ? camera->Target.Get() : nullptr;
}

void RaceCameraController::AssignPlayerBikeTransform(TeamSlot rider) {
    RacingVehicle* vehicle = VehicleOfPilot(rider);
    if (!vehicle || BikeOf(*vehicle).InCrash()) return;
    _followed = rider;
    Hear(*vehicle);
    if (_cameraRig) {
        _cameraRig->SetTarget(&vehicle->Controller().GetObject());
        const Engine::VirtualCamera* thirdPerson = _cameraRig->ThirdPersonCamera();
        if (auto* elastic =
                thirdPerson ? thirdPerson->GetObject().Get<SpeedCameraElastic>() : nullptr)
            elastic->SetTarget(vehicle->Controller().RB());
    }
    // Chosen anew at each assignment, which is why OnPilotFinished assigns a rider who is already
    // followed.
    SwitchCamera(vehicle->IsFinished() ? CameraType::FINISH : CameraType::RACE);
    // Raised last, so that listeners find the target, the sound and _followed already changed.
    EventBus<RaceCameraFocusEvent>::Raise({vehicle, rider});
}

// It stands out from the pack, and the wind is heard around it alone.
void RaceCameraController::Hear(const RacingVehicle& followed) const {
    using enum Engine::EngineSoundKind;
    // _party cannot be null here: both callers got their vehicle from VehicleOfPilot, which gives
    // none without it. All vehicles are set anew, so the one followed before loses its mark and
    // its full volume.
    _party->ForEachVehicle([&](const RacingVehicle& vehicle) {
        const bool isFollowed = &vehicle == &followed;
        vehicle.Controller().IsPlayerVehicle = isFollowed;
        auto* const sound = vehicle.Controller().GetObject().GetBelow<Engine::EngineSound>(true);
        if (!sound) return;
        const bool isOwn = vehicle.ParticipantType == Parties::ParticipantType::PLAYER;
        sound->SetKind(isOwn ? Player : Opponent);
        sound->SetVolume(isFollowed ? 1 : LoudnessInPack);
    });
}

// Remembers the wish, not the view that comes of it: THIRD_PERSON is worked out from RACE and
// _useThirdPersonCamera each time. So the two option setters can call this again with the stored
// type. During FINISH neither option shows, but both are kept for the next rider who still rides.
// With a rig, one of the two events is raised at each call, even if the view stays the same.
void RaceCameraController::SwitchCamera(CameraType type) {
    _currentCameraType = type;
    if (!_cameraRig) return;
    const bool isClose = type == CameraType::RACE && _useThirdPersonCamera;
    const CameraType seen = isClose ? CameraType::THIRD_PERSON : CameraType::RACE;
    _cameraRig->SwitchCamera(type == CameraType::FINISH ? type : seen);
    if (auto* trackside = Engine::Scenes::FindFirst<CustomCamera::TracksideCameraController>())
        trackside->Watch(_watchesTrackside && type == CameraType::RACE);
    (type == CameraType::FINISH ? _onFinishShown : _onRaceShown).Raise();
}

void RaceCameraController::ToggleThirdPersonCamera(bool isOn) {
    _useThirdPersonCamera = isOn;
    SwitchCamera(_currentCameraType);
    EventBus<RaceCameraThirdViewEvent>::Raise({isOn});
}

void RaceCameraController::WatchTrackside(bool isWatched) {
    _watchesTrackside = isWatched;
    SwitchCamera(_currentCameraType);
}

// Whoever was followed before: the player has seen one rider's finish, and the other one still
// rides.
void RaceCameraController::OnPilotFinished(TeamSlot rider) {
    if (_followed == rider) AssignPlayerBikeTransform(rider);
    // A second finish within _finishCameraTime replaces the countdown of the first, so one timer
    // at most is kept.
    if (_finishCameraTimer) _finishCameraTimer->Dispose();
    _finishCameraTimer = Engine::MakeShare<Timer::CountdownTimer>(*this, _finishCameraTime);
    _finishCameraTimer->OnTimerStop.Add(
        *this, [this, rider] { AssignPlayerBikeTransform(OtherOf(rider)); });
    _finishCameraTimer->Start();
    // Carries the same time as the timer, so that whoever listens can last just as long.
    EventBus<RacePIPFinishedEvent>::Raise({VehicleOfPilot(rider), _finishCameraTime});
}

// His subscriptions go first: once out, he calls neither handler again. The other rider is then
// assigned even if he was followed already.
void RaceCameraController::OnPilotOut(TeamSlot rider) {
    _finishes[rider].Remove();
    _dropOuts[rider].Remove();
    AssignPlayerBikeTransform(OtherOf(rider));
}

}  // namespace Orvane::Race
