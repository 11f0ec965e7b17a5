/*
 * Carries what vehicles have in common: their setup, their measured motion, resetting and contact
 * events. OnPhysics reads the rigid body once each step and stores speed, local velocity, slide
 * angle and ground contact. VehicleDirection answers from these stored values, so it is as old as
 * the last physics step, while SpeedInHour and DrawLines ask the body directly. Contacts are
 * passed on as events together with the vehicle they happened to.
 */
#include "game/driving/controllers/VehicleController.h"

#include <algorithm>

#include "engine/base/Angle.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/physics/Units.h"
#include "engine/render/LineColors.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/WorldLines.h"
#include "engine/scene/Audience.h"
#include "engine/scene/Register.h"
#include "game/driving/controllers/ICarComponent.h"
#include "game/driving/controllers/Settings.h"
#include "game/driving/damage/VehicleDamageController.h"
#include "game/driving/effects/VehicleSFX.h"
#include "game/driving/wheels/Wheel.h"

namespace Zelvic {

REGISTER_COMPONENT(VehicleController);

namespace {

constexpr float StoppedSpeed = 1;                 // m/s
constexpr float MinSquaredSpeedForAngle = 0.01f;  // (m/s)²
constexpr double VisibilityInterval = 0.5;        // s
constexpr float ResetHeight = 2;                  // m
constexpr float MilesPerHour = 2.236936f;

}  // namespace

// The body is looked up at the first request and then kept, so callers need not wait for a
// particular setup step.
Engine::RigidBody& VehicleController::RB() const {
    if (!_rb) _rb = GetObject().Get<Engine::RigidBody>();
    return *_rb;
}

void VehicleController::OnCreated() {
    Component::OnCreated();
    if (COM) RB().CenterOfMass = COM->LocalPosition();
}

void VehicleController::OnStarted() {
    Component::OnStarted();
    SetUp();
}

void VehicleController::SetUp() {
    MeasureBounds();
    for (const Engine::Ref<Wheel>& wheel : Wheels)
        wheel->Initialize();
    for (VehicleSFX* sounds : GetObject().GetAllBelow<VehicleSFX>())
        sounds->Initialize();
    // Setup is started but not awaited, so SetUp returns while components may still be
    // initializing. Those already initialized are passed over.
    for (ICarComponent* component : GetObject().GetAllBelow<ICarComponent>())
        if (!component->IsInitialized()) component->Initialize().Forget("Vehicle");
}

void VehicleController::MeasureBounds() {
    Bounds = {};
    // Each mesh box goes through world space into the vehicle's own, so the bounds don't depend on
    // where the vehicle stands or how it is turned.
    const Engine::Matrix4 toOwn = GetObject().WorldMatrix().InversePose();
    for (const Engine::MeshRenderer* renderer : GetObject().GetAllBelow<Engine::MeshRenderer>())
        if (const Engine::Share<Engine::Mesh>& mesh = renderer->Mesh())
            Bounds.Add(mesh->Bounds().In(toOwn * renderer->GetObject().WorldMatrix()));
    const Engine::Vector3 size = Bounds.Size();
    // The longest side of the bounds.
    Size = std::max({size.X, size.Y, size.Z});
}

void VehicleController::OnPhysics() {
    Component::OnPhysics();
    const Engine::Vector3 velocity = RB().Velocity();
    _currentSpeed = velocity.Length();
    _localVelocity = RB().Rotation().Inverse() * velocity;
    const float x = _localVelocity.X;
    const float z = _localVelocity.Z;
    // Must be saved before the new angle is computed: the steering takes the difference between
    // the two as its feed-forward.
    _prevVelocityAngle = _velocityAngle;
    // Degrees from straight ahead: 0 is forward, 90 is along positive X, and near 180 either way
    // is backwards. X 1 and Z 1 give 45. At 0.1 m/s or less in the plane the direction means
    // little, so the angle is 0.
    _velocityAngle =
        x * x + z * z > MinSquaredSpeedForAngle ? std::atan2(x, z) * Engine::DegreesPerRadian : 0;
    _vehicleIsGrounded = std::any_of(Wheels.begin(), Wheels.end(),
                                     [](const auto& wheel) { return wheel->IsGrounded(); });
}

float VehicleController::SpeedInHour() const {
    const bool isMetric =
        Settings::Shared().GameSettings.EnumMeasurementSystem == MeasurementSystem::KM;
    // Also of what slides along after a crash, when nobody drives it any more.
    return RB().Velocity().Length() * (isMetric ? Engine::KilometresPerHour : MilesPerHour);
}

// 0 below 1 m/s, else 1 or -1 by whether the motion points ahead or behind. Rolling at 5 m/s with
// an angle of 170 gives -1.
int VehicleController::VehicleDirection() const {
    if (_currentSpeed < StoppedSpeed) return 0;
    return std::abs(_velocityAngle) < 90 ? 1 : -1;
}

bool VehicleController::VehicleIsVisible() {
    const double now = Engine::Time::GameTime();
    // The views are asked at most about twice a second, and callers in between get the last
    // answer. Without an audience the vehicle counts as unseen.
    if (now - _lastCheckVisibleTime > VisibilityInterval) {
        _lastCheckVisibleTime = now;
        _vehicleIsVisible = Engine::Audience::IsThere &&
                            std::any_of(BaseViews.begin(), BaseViews.end(),
                                        [](const auto& view) { return view && view->IsSeen(); });
    }
    return _vehicleIsVisible;
}

void VehicleController::ResetVehicle() {
    BeforeResetVehicleAction.Raise();
    // Both velocities are cleared, or the vehicle would carry its old motion into the new place.
    RB().SetVelocity({});
    RB().SetAngularVelocity({});
    // Only the heading is kept. Pitch and roll become 0, so an overturned vehicle stands upright,
    // 2 m above where it was.
    RB().SetPlace({Position() + Engine::Vector3::Up * ResetHeight,
                   Engine::Quaternion::Euler(0, Rotation().EulerAngles().Y, 0)});
    AfterResetVehicleAction.Raise();
}

void VehicleController::RestoreVehicle() {
    auto* damage = GetObject().Get<VehicleDamageController>();
    // Without a damage component this only logs an error and changes nothing.
    if (!damage) return Engine::Log::Error("VehicleDamageController component not found");
    damage->RestoreCar();
}

void VehicleController::DrawLines(Engine::WorldLines& lines) const {
    using namespace Engine::LineColors;
    constexpr float Reach = 4;  // m
    const Engine::Vector3 center = RB().WorldCenterOfMass();
    const Engine::Vector3 velocity = RB().Velocity();
    const float speed = velocity.Length();
    lines.AddSphere(center, 0.2f, Green);
    // The line grows with the speed up to 4 m: 2 m/s draws 2 m, while 20 m/s is scaled by 0.2. A
    // standing vehicle takes the factor 1, so there is no division by zero.
    lines.AddLine(center, center + velocity * (speed > Reach ? Reach / speed : 1), Yellow);
    lines.AddLine(center, center + GetObject().Forward() * Reach, Green);
    // Bounds are in the vehicle's own space, so the box needs its position and rotation to be
    // drawn in the world.
    lines.AddBox({GetObject().Position(), GetObject().Rotation()}, Bounds, Red);
    lines.AddSphere(GetObject().ToWorld(Bounds.Center()), 0.5f, Red);
}

void VehicleController::OnContactBegan(const Engine::Contact& contact) {
    CollisionAction.Raise(*this, contact);
}
void VehicleController::OnContactStayed(const Engine::Contact& contact) {
    CollisionStayAction.Raise(*this, contact);
}
void VehicleController::OnContactEnded(const Engine::Contact& contact) {
    CollisionExitAction.Raise(*this, contact);
}

}  // namespace Zelvic
