/*
 * Follows the player's car with a rig that is placed anew in each late frame. OnLate settles the
 * target angles, turns the pivots, puts the rig on the vehicle, then adapts field of view and
 * shake; the camera comes last, because its placing reads the rig's pose and the shake. OnPhysics
 * supplies a smoothed speed gain for it. _localCameraPosition holds the undisturbed offset, and
 * shake, obstacles and the pull of acceleration are worked out from it afresh, so they don't pile
 * up. Without a car or a preset, OnLate and OnPhysics do nothing.
 */
#include "game/proving_ground/camera/CameraController.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <optional>

#include "engine/base/Angle.h"
#include "engine/base/Preferences.h"
#include "engine/base/Time.h"
#include "engine/physics/Physics.h"
#include "engine/render/LineColors.h"
#include "engine/render/WorldLines.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"
#include "game/driving/controllers/BikeController.h"
#include "game/driving/controllers/Settings.h"
#include "game/driving/controllers/TrailerController.h"
#include "game/driving/wheels/Wheel.h"

namespace Zelvic {

REGISTER_COMPONENT(CameraController);

using Engine::Quaternion;
using Engine::Time;
using Engine::Vector3;
using Orvane::Utils::Clamp;
using Orvane::Utils::MoveTowards;

namespace {

constexpr std::string_view ViewKey = "CameraIndex0";  // where this device keeps the chosen view
constexpr float FullSpeed = 100;                      // m/s
constexpr float StandingSpeed = 0.1f;                 // squared, over the ground
constexpr float DrivingSpeed = 1;                     // m/s
constexpr float RayStart = 0.2f;                      // m from the rig
constexpr float Nearly = 1e-5f;                       // m
constexpr float LevelGround = 30;                     // degrees: up to here it stays upright
constexpr float SteepGround = 90;                     // degrees: from here it leans with the ground
constexpr float PitchStep = 5;                        // degrees
constexpr float HighestPitch = 45;                    // degrees: steeply from above

// The share of the remaining way to cover in this frame: speed 5 and a frame of 0.02 s give 0.1.
// The clamp keeps a long frame from overshooting the target.
float FrameShare(float speed) {
    return Clamp(speed * Time::FrameTime());
}
// The view can also be turned while the game's time is slow.
float UnscaledShare(float speed) {
    return Clamp(speed * Time::UnscaledFrameTime());
}

Vector3 Flat(Vector3 vector) {
    return {vector.X, 0, vector.Z};
}

// Adds the normals under the wheels that touch the ground: two on the level and two on a 40 degree
// bank give a normal tilted by 20 degrees. With no wheel down the sum is zero and can't be
// normalized, hence the plain up.
Vector3 GroundNormal(const VehicleController& vehicle) {
    Vector3 sum;
    for (const Engine::Ref<Wheel>& wheel : vehicle.Wheels)
        if (wheel && wheel->IsInitialized() && wheel->IsGrounded()) sum += wheel->Hit().Normal;
    return sum == Vector3{} ? Vector3::Up : sum.Normalized();
}

// Takes the first hit without a rigid body, in the order in which RaycastAll returns them.
// Whatever has a body is passed over, not just vehicles.
std::optional<float> WayToWall(const Engine::Ray& ray) {
    // Vehicles pass by.
    for (const Engine::RayHit& hit : Engine::Physics::RaycastAll(ray))
        if (!hit.Body) return hit.Distance;
    return std::nullopt;
}

void Turn(Engine::Object& object, Quaternion target, float share) {
    object.SetLocalRotation(Slerp(object.LocalRotation(), target, share));
}

}  // namespace

void CameraController::OnCreated() {
    InitializePlayer::OnCreated();
    for (CameraPreset& preset : CameraPresets)
        preset.Init();
}

void CameraController::OnStarted() {
    InitializePlayer::OnStarted();
    if (UserControl) UserControl->OnChangeViewAction.Add(*this, &CameraController::SetNextCamera);
}

bool CameraController::Initialize(VehicleController* vehicle) {
    if (!InitializePlayer::Initialize(vehicle)) return false;
    vehicle->AfterResetVehicleAction.Add(*this, &CameraController::OnReset);
    if (Car()) Car()->OnConnectTrailer.Add(*this, &CameraController::SoftMoveCamera);
    // Starting from the present speed keeps OnPhysics from taking it for a gain: a vehicle taken
    // over at 30 m/s would otherwise seem to win 30 m/s in one step.
    _prevCarSpeed = vehicle->CurrentSpeed();
    FaceForward();
    GetObject().SetPosition(TargetPoint());
    GetObject().SetRotation(vehicle->GetObject().Rotation());
    if (!MainCamera) MainCamera = FindMainCamera(*CameraParentTransform);
    if (MainCamera) TakeCamera(*MainCamera);
    // Read before UpdateFieldOfView first changes it, so that Uninitialize can give the camera its
    // own angle back.
    _preInitializedFov = MainCamera ? MainCamera->FieldOfView : _preInitializedFov;
    ChoosePreset(Engine::Preferences::Shared().Integer(ViewKey));
    ApplyView();
    return true;
}

void CameraController::Uninitialize() {
    // The handlers go while Vehicle() and Car() can still be asked; the base's Uninitialize
    // therefore comes last.
    if (Vehicle()) Vehicle()->AfterResetVehicleAction.Remove(*this, &CameraController::OnReset);
    if (Car()) Car()->OnConnectTrailer.Remove(*this, &CameraController::SoftMoveCamera);
    if (MainCamera) MainCamera->FieldOfView = _preInitializedFov;
    InitializePlayer::Uninitialize();
}

Engine::Camera* CameraController::FindMainCamera(Engine::Object& parent) {
    if (Engine::Camera* camera = Engine::Camera::Main()) return camera;
    const auto& address = Settings::Shared().ResourcesSettings.PackageMainCamera.Address();
    const auto original = Engine::Assets::Get<Engine::Template>(address);
    return original ? original->Copy(parent).Get<Engine::Camera>() : nullptr;
}

void CameraController::TakeCamera(Engine::Camera& camera) {
    MainCamera = &camera;
    Engine::Object& object = camera.GetObject();
    object.SetParent(CameraParentTransform.Get(), Engine::KeepPose::Local);
    object.SetLocalPosition({});
    object.SetLocalRotation({});
}

const CameraPreset* CameraController::ActivePreset() const {
    const auto index = static_cast<std::size_t>(_activePresetIndex);
    return index < CameraPresets.size() ? &CameraPresets[index] : nullptr;
}

// An index out of range starts over at 0, so callers may pass one past the last. With three
// presets and the last active, 3 becomes 0; if that one is in first person and the vehicle has no
// place for a head, 1 is taken. At most one round is made, and if nothing fits, the old index
// stays.
void CameraController::ChoosePreset(int index) {
    const int count = static_cast<int>(CameraPresets.size());
    if (index < 0 || index >= count) index = 0;
    const bool hasHead = Vehicle() && Vehicle()->FirstPersonCameraPos;
    for (int tries = 0; tries < count; ++tries, index = (index + 1) % count) {
        if (CameraPresets[static_cast<std::size_t>(index)].IsFirstPerson && !hasHead) continue;
        _activePresetIndex = index;
        return;
    }
}

void CameraController::SetNextCamera() {
    if (CameraPresets.empty()) return;
    ChoosePreset(_activePresetIndex + 1);
    // Stores what ChoosePreset settled on, which may lie further on than the index asked for.
    Engine::Preferences::Shared().Set(ViewKey, _activePresetIndex);
    _limitedHorizontalRotation = 0;
    // The sideways lean is written in first person only, so another view would keep it if it
    // weren't cleared here.
    HorizontalRotation->SetLocalPosition({});
    SoftMoveCamera();
}

// Jumps to the preset's place at once and ends a soft move under way. _localCameraPosition has to
// be set along with the transform, as later frames place the camera from it.
void CameraController::ApplyView() {
    const CameraPreset* preset = ActivePreset();
    if (!preset) return;
    if (preset->EnableRotation) FaceForward();
    const Engine::Pose place = preset->GetLocalPlace(TargetSize());
    CameraParentTransform->SetLocalPosition(place.Position);
    CameraParentTransform->SetLocalRotation(place.Rotation);
    _localCameraPosition = place.Position;
    _isMovingSoftly = false;
}

void CameraController::FaceForward() {
    _targetHorizontalRotation = 0;
    _targetVerticalRotation = 0;
    HorizontalRotation->SetLocalRotation({});
    VerticalRotation->SetLocalRotation({});
}

void CameraController::OnReset() {
    GetObject().SetPosition(TargetPoint());
    const CameraPreset* preset = ActivePreset();
    // A view that the player turned by hand a moment ago is kept; only the rig jumps along with
    // the vehicle.
    if (preset && preset->EnableRotation && _timerAfterMouseMove <= 0) ApplyView();
}

float CameraController::TargetSize() const {
    if (!Vehicle()) return 0;
    const TrailerController* trailer = Car() ? Car()->ConnectedTrailer() : nullptr;
    return Vehicle()->Size + (trailer ? trailer->Size : 0);
}

Vector3 CameraController::TargetPoint() const {
    if (!Vehicle()) return GetObject().Position();
    const CameraPreset* preset = ActivePreset();
    if (preset && preset->IsFirstPerson && Vehicle()->FirstPersonCameraPos)
        return Vehicle()->FirstPersonCameraPos->Position();
    return Vehicle()->GetObject().ToWorld(Vehicle()->Bounds.Center());
}

void CameraController::DrawLines(Engine::WorldLines& lines) const {
    lines.AddSphere(TargetPoint(), 1, Engine::LineColors::Red);
}

void CameraController::OnPhysics() {
    const CameraPreset* preset = ActivePreset();
    if (!Car() || !preset) return;
    const float gained = Car()->CurrentSpeed() - _prevCarSpeed;
    // An exponential average, since the raw gain of single steps would jerk the camera. With a
    // GForceLerp of 0.01, a steady gain of 0.1 m/s a step shows as 0.001 after the first step and
    // nears 0.1 over several hundred.
    _carSpeedDelta += (gained - _carSpeedDelta) * Clamp(preset->GForceLerp);
    _prevCarSpeed = Car()->CurrentSpeed();
}

void CameraController::OnLate() {
    const CameraPreset* preset = ActivePreset();
    if (!Car() || !preset) return;
    UpdateTurn(*preset);
    TurnPivots(*preset);
    const float lookAhead = preset->VelocityMultiplier * Clamp(Car()->CurrentSpeed() / FullSpeed);
    GetObject().SetPosition(TargetPoint() + Car()->GetObject().Forward() * lookAhead);
    UpdateFieldOfView(*preset);
    UpdateShake(*preset);
    _isMovingSoftly ? MoveSoftly(*preset) : PlaceCamera(*preset);
}

// Three states follow each other: turned by hand, waiting, and turning by itself. The wait runs
// down only above DrivingSpeed, so beside a parked car the view stays where the player left it.
// The target angles set here are relative to the rig, which is itself eased toward RigRotation, or
// toward no rotation if the preset doesn't turn.
void CameraController::UpdateTurn(const CameraPreset& preset) {
    const float share = FrameShare(preset.SetRotationSpeed);
    Quaternion target;
    if (preset.EnableRotation) {
        if (UserControl && UserControl->ManualCameraRotation())
            TurnByHand(preset);
        else if (_timerAfterMouseMove > 0)
            _timerAfterMouseMove -= Car()->CurrentSpeed() > DrivingSpeed ? Time::FrameTime() : 0.0f;
        else
            TurnByItself(preset);
        target = RigRotation(preset);
    } else {
        _targetHorizontalRotation = 0;
        _targetVerticalRotation = 0;
    }
    GetObject().SetRotation(Slerp(GetObject().Rotation(), target, share));
}

void CameraController::TurnByHand(const CameraPreset& preset) {
    // Once the wait is over, the angles are those of TurnByItself. Turning by hand starts again
    // from straight ahead: in reverse, a first movement of 3 degrees gives 3, not 183. Later
    // movements add up because the timer is running by then.
    if (_timerAfterMouseMove <= 0) _targetHorizontalRotation = _targetVerticalRotation = 0;
    const Engine::Vector2 delta = UserControl->ViewDelta();
    _targetHorizontalRotation += delta.X;
    _targetVerticalRotation =
        Clamp(_targetVerticalRotation - delta.Y, preset.MinVerticalAngle, preset.MaxVerticalAngle);
    _timerAfterMouseMove = DelayAfterMouseMove;
}

// Above standing but not above DrivingSpeed, in a forward gear, no branch applies and the last
// horizontal angle stays.
void CameraController::TurnByItself(const CameraPreset& preset) {
    const bool isStanding = Flat(Car()->RB().Velocity()).SquaredLength() <= StandingSpeed;
    const float slide = Car()->VelocityAngle();
    _targetVerticalRotation = 0;
    if (isStanding || !Car()->VehicleIsGrounded()) {
        _targetHorizontalRotation = 0;
    } else if (Car()->CurrentGear() < 0) {
        // Whoever sits on the right looks back over his left shoulder.
        const bool sitsRight =
            preset.IsFirstPerson && Car()->FirstPersonCameraPos->LocalPosition().X > 0;
        // Both signs mean the same direction, but TurnPivots clamps the number to the head's
        // limit, so the sign decides over which shoulder the head turns.
        _targetHorizontalRotation = sitsRight ? -180 : 180;
    } else if (Car()->CurrentSpeed() > DrivingSpeed) {
        // Up to 90 degrees of slide the view follows by the preset's multiplier, beyond that more
        // and more fully. With 0.5, a slide of 40 gives 20, one of 135 gives 0.75 * 135 = 101.25,
        // and one of 180 gives the whole 180.
        const float backwards = Clamp((std::abs(slide) - 90) / 90);
        _targetHorizontalRotation =
            slide * std::lerp(preset.AdditionalRotationMultiplier, 1.0f, backwards);
    }
}

// The cases go from the most special to the most general, and the first that fits wins. First
// person takes the head's rotation as it is, so the wreck, flight and slope rules don't touch it.
Quaternion CameraController::RigRotation(const CameraPreset& preset) const {
    const Engine::Object& car = Car()->GetObject();
    if (preset.IsFirstPerson) return Car()->FirstPersonCameraPos->Rotation();
    // It tumbles; seen from where it came, it lies before what it ran into.
    if (WatchesWreck(preset)) return Quaternion::LookRotation(Flat(GetObject().Forward()));
    if (preset.OnlyYRotation) return Quaternion::LookRotation(Flat(car.Forward()));
    const Vector3 velocity = Car()->RB().Velocity();
    const bool isFlying = !Car()->VehicleIsGrounded() && Car()->CurrentSpeed() > DrivingSpeed &&
                          Flat(velocity).SquaredLength() > StandingSpeed;
    if (isFlying) return Quaternion::LookRotation(velocity);
    const Vector3 normal = GroundNormal(*Car());
    // Rounding can push the normal's Y slightly past 1, where acos gives no number; the clamp
    // prevents that. A slope of 60 degrees leans (60 - 30) / 60, so halfway from upright to the
    // ground's normal.
    const float slope = std::acos(std::clamp(normal.Y, -1.0f, 1.0f)) * Engine::DegreesPerRadian;
    const float lean = Clamp((slope - LevelGround) / (SteepGround - LevelGround));
    return Quaternion::LookRotation(car.Forward(), Lerp(Vector3::Up, normal, lean));
}

// Three places must agree on this: RigRotation stops following the vehicle, TurnPivots raises the
// camera over obstacles, and StaysBeforeObstacle doesn't pull it closer.
bool CameraController::WatchesWreck(const CameraPreset& preset) const {
    const auto* bike = dynamic_cast<const BikeController*>(Car());
    return bike && bike->InCrash() && preset.CheckObstacles;
}

// Tests the rear end, the middle and the front end of the wreck, each with a ray toward a supposed
// eye; one blocked ray is enough to count as hidden. The eye is worked out from the undisturbed
// offset and the wanted pitch, not from where the camera is now, so the easing doesn't affect the
// search.
float CameraController::PitchOverObstacles() const {
    const Engine::Object& wreck = Car()->GetObject();
    const Vector3 middle = Car()->Bounds.Center();
    const Vector3 end = Vector3::Forward * (Car()->Bounds.Size().Z / 2);
    const auto isHiddenFrom = [&](Vector3 eye) {
        return std::ranges::any_of(
            std::array{middle - end, middle, middle + end}, [&](Vector3 part) {
                const Vector3 seen = wreck.ToWorld(part);
                return WayToWall({.Origin = seen,
                                  .Direction = eye - seen,
                                  .Length = Distance(eye, seen),
                                  .Layers = static_cast<std::uint32_t>(ObstacleMask)})
                    .has_value();
            });
    };
    const auto eyeAt = [&](float pitch) {
        const Quaternion view = HorizontalRotation->Rotation() * Quaternion::Euler(pitch, 0, 0);
        return TargetPoint() + view * _localCameraPosition;
    };
    float pitch = _targetVerticalRotation;
    // The last value isn't tested, and it can pass HighestPitch by less than one step: from 12 the
    // search tries 12, 17 and so on to 42, then gives up with 47. A start at 45 or more comes back
    // unchanged.
    while (pitch < HighestPitch && isHiddenFrom(eyeAt(pitch)))
        pitch += PitchStep;
    return pitch;
}

void CameraController::TurnPivots(const CameraPreset& preset) {
    const float share = UnscaledShare(preset.SetRotationSpeed);
    if (preset.IsFirstPerson) {
        // The head's angle is eased as a plain number. From 170 to -170 it thus swings round
        // through the front, where a Slerp would take the short way across the back.
        const float limit = preset.LookingBackLimitAngle;
        if (std::abs(_targetHorizontalRotation) != limit)
            _limitedHorizontalRotation +=
                (Clamp(_targetHorizontalRotation, -limit, limit) - _limitedHorizontalRotation) *
                share;
        // Runs from -1 to 1, so the head leans out toward the side it looks to: 85 of 170 degrees
        // with an offset of 0.15 gives 0.075 m.
        const float turned = limit == 0 ? 0 : _limitedHorizontalRotation / limit;
        HorizontalRotation->SetLocalRotation(Quaternion::Euler(0, _limitedHorizontalRotation, 0));
        HorizontalRotation->SetLocalPosition({preset.LookingBackXOffset * turned, 0, 0});
    } else {
        Turn(*HorizontalRotation, Quaternion::Euler(0, _targetHorizontalRotation, 0), share);
    }
    const float pitch = WatchesWreck(preset) ? PitchOverObstacles() : _targetVerticalRotation;
    Turn(*VerticalRotation, Quaternion::Euler(pitch, 0, 0), share);
}

void CameraController::UpdateFieldOfView(const CameraPreset& preset) {
    if (!MainCamera) return;
    const float boost = Car()->InBoost() ? Clamp(Car()->CurrentAcceleration()) : 0;
    // With the preset's defaults, 50 m/s without boost gives 60 + 30 * 0.5 = 75 degrees; a full
    // boost at that speed gives 90.
    const float target = std::lerp(preset.StandardFOV, preset.BoostFOV, boost) +
                         preset.SpeedFOVOffset * Clamp(Car()->CurrentSpeed() / FullSpeed);
    MainCamera->FieldOfView +=
        (target - MainCamera->FieldOfView) * FrameShare(preset.ChangeFovSpeed);
}

void CameraController::UpdateShake(const CameraPreset& preset) {
    if (!preset.EnableShake) {
        _shake = {};
        return;
    }
    const float speed = Car()->CurrentSpeed() - preset.MinSpeedForStartShake;
    float strength = 1;
    if (speed < 0) {
        // Below the starting speed the shake heads for zero with strength still at 1, so it fades
        // out instead of stopping dead.
        _targetShake = {};
    } else {
        strength = Orvane::Utils::ShareOf(
            speed, preset.MaxSpeedForMaxShake - preset.MinSpeedForStartShake);
        const Engine::Vector2 radius = preset.ShakeCameraRadius * strength;
        // A new random goal is drawn only when the last one is reached, which gives a drift
        // instead of a jitter. With the defaults, 37.5 m/s is 22.5 / 45, so half the radius and
        // half the speed.
        if (Distance(_shake, _targetShake) < Nearly)
            _targetShake = {_random.Float(-radius.X, radius.X), _random.Float(-radius.Y, radius.Y),
                            0};
    }
    _shake = MoveTowards(_shake, _targetShake, strength * preset.ShakeSpeed * Time::FrameTime());
}

void CameraController::PlaceCamera(const CameraPreset& preset) {
    // StaysBeforeObstacle must be asked first, because it also resets the camera's place for this
    // frame. Before a wall the offset is left out, as it could push the camera into it.
    if (StaysBeforeObstacle(preset) || !preset.EnableGForceOffset) return;
    // A gain moves the camera back, and a loss, being negative, moves it forward. A smoothed gain
    // of 0.1 with a multiplier of 20 makes 2 m.
    const float back = _carSpeedDelta * (_carSpeedDelta > 0 ? preset.AccelerationGForceMultiplier
                                                            : preset.BrakeGForceMultiplier);
    CameraParentTransform->SetLocalPosition(CameraParentTransform->LocalPosition() -
                                            Vector3::Forward * back);
}

bool CameraController::StaysBeforeObstacle(const CameraPreset& preset) {
    CameraParentTransform->SetLocalPosition(_localCameraPosition + _shake);
    if (!preset.CheckObstacles || WatchesWreck(preset)) return false;
    const Vector3 rig = GetObject().Position();
    const Vector3 way = VerticalRotation->ToWorld(_localCameraPosition) - rig;
    const Vector3 direction = way.Normalized();
    // The ray starts a little way out and ends DistanceToObstacle behind the camera. For a camera
    // 5 m away it is 5 + 0.1 - 0.2 = 4.9 m long and covers 0.2 to 5.1 m.
    const Engine::Ray ray{.Origin = rig + direction * RayStart,
                          .Direction = direction,
                          .Length = way.Length() + DistanceToObstacle - RayStart,
                          .Layers = static_cast<std::uint32_t>(ObstacleMask)};
    // With no offset, as in first person, the defaults give 0 + 0.1 - 0.2, so there is nothing to
    // probe.
    if (ray.Length <= 0) return false;
    const std::optional<float> wall = WayToWall(ray);
    if (!wall) return false;
    // The hit is measured from the ray's start, so RayStart is added again: a hit at 2.8 leaves
    // 2.9 m. The floor of 0 keeps the camera from passing behind the rig's middle.
    const float room = std::max(*wall + RayStart - DistanceToObstacle, 0.0f);
    CameraParentTransform->SetPosition(rig + direction * room);
    return true;
}

void CameraController::MoveSoftly(const CameraPreset& preset) {
    // Asked anew in each frame, so a trailer coupled during the move still counts.
    const Engine::Pose target = preset.GetLocalPlace(TargetSize());
    const float share = FrameShare(ChangeCameraSpeed);
    const Quaternion rotation = CameraParentTransform->LocalRotation();
    _localCameraPosition = Lerp(_localCameraPosition, target.Position, share);
    CameraParentTransform->SetLocalRotation(Slerp(rotation, target.Rotation, share));
    // Opposite quaternions mean the same rotation, hence the absolute value. The rotation compared
    // is the one from before this step, so the move may last one frame longer.
    _isMovingSoftly = Distance(_localCameraPosition, target.Position) > Nearly ||
                      std::abs(Dot(rotation, target.Rotation)) < 1 - 1e-6f;
    PlaceCamera(preset);
}

}  // namespace Zelvic
