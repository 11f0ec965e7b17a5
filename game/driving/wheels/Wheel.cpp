/*
 * Ties one physics wheel collider to its vehicle: drive, steering and brake requests go in, and
 * each physics step brings back smoothed slips, suspension travel, ground grip and tyre
 * temperature. Initialize must come first, because it finds the collider that the setters and
 * getters use; Disable puts in the wreck's settings until Initialize runs again. A step reads the
 * contact first, since grip and anti-roll force depend on it. Frames only pose the visible wheel,
 * which death detaches as a body of its own and RestoreObject hangs back.
 */
#include "game/driving/wheels/Wheel.h"

#include <algorithm>
#include <limits>

#include "engine/base/Angle.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"
#include "game/driving/controllers/VehicleController.h"
#include "game/driving/damage/AboveGround.h"
#include "game/driving/ground/GroundDetection.h"

namespace Zelvic {

REGISTER_COMPONENT(Wheel);

namespace {

// Ten seconds of unbroken slipping heat a cold tyre from 0 to 1, and as long without slip cools it
// again.
constexpr float TemperatureChangeSpeed = 0.1f;  // each second
constexpr float DegreesPerTurn = 360;
constexpr float SecondsPerMinute = 60;
constexpr float ViewFollowShare = 0.3f;  // of the way, each frame
constexpr float AntiRollFactor = 3;

// A light wheel on a strong engine needs short steps, or it spins at every start.
constexpr float SlowSpeed = 5;  // m/s
constexpr int SlowSubSteps = 12;
constexpr int FastSubSteps = 8;

constexpr Engine::FrictionCurve WreckFriction{.ExtremumSlip = 1,
                                              .ExtremumValue = 0.2f,
                                              .AsymptoteSlip = 2,
                                              .AsymptoteValue = 0.1f,
                                              .Stiffness = 0.1f};

}  // namespace

// The lookup runs only while no vehicle is known, and saves the authored friction then. A later
// call must not read it again, as Disable has put the wreck's curves on the collider; it writes
// the saved ones back.
void Wheel::Initialize() {
    if (!_vehicle) {
        _vehicle = GetObject().GetAbove<VehicleController>();
        if (!_vehicle) {
            Engine::Log::Error("[Wheel] Parents without CarController");
            return Destroy();
        }
        _vehicle->AfterResetVehicleAction.Add(*this, &Wheel::OnReset);
        _collider = GetObject().Get<Engine::WheelCollider>();
        _forwardFriction = _collider->ForwardFriction();
        _sidewaysFriction = _collider->SidewaysFriction();
        _collider->SetSubSteps(SlowSpeed, SlowSubSteps, FastSubSteps);
        InitDamageObject();
        Engine::Object* view = GetObject().FindDeep("View");
        SetView(view ? view : WheelView.Get());
    }
    _collider->SetFriction(_forwardFriction, _sidewaysFriction);
    _collider->SetActsAtContact(!StaysUpright());
    _collider->SetBrakeTorque(0);
    _brakeTorque = 0;
    SetGroundConfig(GroundDetection::DefaultGroundConfig());
    _isInitialized = true;
}

void Wheel::SetView(Engine::Object* view) {
    WheelView = view;
    if (!view) return;
    _viewParent = view->Parent();
    _viewStart = view->LocalPosition();
    _viewChildRotations.clear();
    for (const Engine::Share<Engine::Object>& child : view->Children())
        _viewChildRotations.push_back(child->LocalRotation());
}

void Wheel::Disable() {
    // With this off OnPhysics returns at once, so nothing there lowers the full brake or changes
    // the wreck's grip set below.
    _isInitialized = false;
    ForgetSlips();
    _suspensionPos = _suspensionPosDiff = 0;
    SetGroundConfig(GroundDetection::DefaultGroundConfig());
    if (!_collider) return;
    _collider->SetMotorTorque(0);
    _collider->SetBrakeTorque(std::numeric_limits<float>::max());
    _collider->SetFriction(WreckFriction, WreckFriction);
    _collider->SetActsAtContact(true);
}

bool Wheel::IsGrounded() const {
    if (!_isInitialized) return true;
    return !IsDead() && _collider->IsGrounded();
}

float Wheel::CurrentMaxSlip() const {
    return std::max(_forwardSlip, _sidewaysSlip);
}
float Wheel::SlipNormalized() const {
    return std::max(_forwardSlipNormalized, _sidewaysSlipNormalized);
}
bool Wheel::HasForwardSlip() const {
    return _isInitialized && _forwardSlip > _collider->ForwardFriction().AsymptoteSlip;
}
bool Wheel::HasSideSlip() const {
    return _isInitialized && _sidewaysSlip > _collider->SidewaysFriction().AsymptoteSlip;
}

void Wheel::SetMotorTorque(float torque, bool isForced) {
    if (DriveWheel || isForced) _collider->SetMotorTorque(torque);
}
void Wheel::SetSteerAngle(float angle) {
    if (IsSteeringWheel()) _collider->SetSteerAngle(SteerPercent * angle);
}
// Only stores the wanted torque, which OnPhysics carries to the collider. SetHandBrake writes the
// same field, so the later call before a step decides.
void Wheel::SetBrakeTorque(float share) {
    _brakeTorque = MaxBrakeTorque * share;
}
void Wheel::SetHandBrake(bool isHeld) {
    _brakeTorque = isHeld && HandBrakeWheel ? MaxBrakeTorque : 0;
}

// Without a config the last stiffness and damping stay in force.
void Wheel::SetGroundConfig(const Engine::Share<GroundConfig>& config) {
    if (config == _groundConfig) return;
    _groundConfig = config;
    if (!config) return;
    _groundStiffness = config->WheelStiffness;
    _linearDamping = config->LinearDamping;
}

void Wheel::ForgetSlips() {
    _forwardSlip = _sidewaysSlip = _forwardSlipNormalized = _sidewaysSlipNormalized = 0;
}

void Wheel::OnReset() {
    ForgetSlips();
    SetGroundConfig(GroundDetection::DefaultGroundConfig());
}

void Wheel::OnPhysics() {
    if (!_isInitialized) return;
    const Engine::Collider* ground = _collider->Ground();
    if (ground) {
        FeelGround(*ground);
    } else {
        FeelAir();
    }
    const float temperature = HasForwardSlip() || HasSideSlip() ? 1 : 0;
    _wheelTemperature = Orvane::Utils::MoveTowards(
        _wheelTemperature, temperature, TemperatureChangeSpeed * Engine::Time::PhysicsStep);
    _collider->SetStiffness(_groundStiffness * _stiffnessMultipliers.Product());

    // Brakes take hold gradually and let go at once.
    const float brake = _collider->BrakeTorque();
    // With the default speed of 2 and a step of 0.02 s the share is 0.04: towards 1000 N m the
    // brake goes from 0 to 40, then to 78.4. The clamp keeps a long step from overshooting.
    const float share = Orvane::Utils::Clamp(_brakeSpeed * Engine::Time::PhysicsStep);
    _collider->SetBrakeTorque(_brakeTorque > brake ? brake + (_brakeTorque - brake) * share
                                                   : _brakeTorque);

    if (ground && AntiRollWheel) PushAgainstRoll();
}

void Wheel::FeelGround(const Engine::Collider& ground) {
    const Engine::WheelContact& hit = Hit();
    // Averaging with the previous value damps jumps: a steady slip of 0.4 reads 0.2 after the
    // first step from zero and 0.3 after the second.
    _forwardSlip = (_forwardSlip + std::abs(hit.ForwardSlip)) * 0.5f;
    _sidewaysSlip = (_sidewaysSlip + std::abs(hit.SidewaysSlip)) * 0.5f;
    _forwardSlipNormalized = _forwardSlip / _collider->ForwardFriction().ExtremumSlip;
    _sidewaysSlipNormalized = _sidewaysSlip / _collider->SidewaysFriction().ExtremumSlip;

    const IGroundEntity* entity = GroundDetection::GetGroundEntity(ground.GetObject());
    SetGroundConfig(entity ? entity->GetGroundConfig(hit.Point)
                           : GroundDetection::DefaultGroundConfig());

    const float distance = _collider->SuspensionDistance();
    // An extension of 0.05 m out of 0.2 m gives 0.75. A suspension without travel would divide by
    // zero, so it counts as extended.
    const float position = distance == 0 ? 0 : 1 - _collider->Extension() / distance;
    _suspensionPosDiff = position - _suspensionPos;
    _suspensionPos = position;
}

void Wheel::FeelAir() {
    ForgetSlips();
    SetGroundConfig(GroundDetection::DefaultGroundConfig());
    _suspensionPos = _suspensionPosDiff = 0;
}

// Each wheel pushes only at its own place, up if it is more compressed than its partner and down
// if less. Positions of 0.7 and 0.5 with a bar of 2 give 0.2 * 2 * 3 = 1.2 times the body's mass.
// A partner in the air counts as 0.
void Wheel::PushAgainstRoll() {
    Engine::RigidBody& body = _vehicle->RB();
    const float push =
        (_suspensionPos - AntiRollWheel->_suspensionPos) * AntiRollBar * AntiRollFactor;
    body.AddForceAt(GetObject().Up() * (push * body.Mass), GetObject().Position());
}

float Wheel::RollView() {
    const float turns = RPM() / SecondsPerMinute * Engine::Time::FrameTime();
    _rotateAngle = Engine::WrapDegrees(_rotateAngle + turns * DegreesPerTurn);
    return _rotateAngle;
}

void Wheel::OnLate() {
    if (!_isInitialized || !WheelView || !_vehicle->VehicleIsVisible()) return;
    WheelView->SetLocalPosition(
        Engine::Lerp(WheelView->LocalPosition(), {0, HubHeight(), 0}, ViewFollowShare));

    const Engine::Quaternion hubRotation =
        Engine::Quaternion::AngleAxis(Camber(), Engine::Vector3::Forward) *
        Engine::Quaternion::AngleAxis(_collider->SteerAngle(), Engine::Vector3::Up);
    // The spin comes last, so it turns about the axle already cambered and steered; the hub gets
    // the same rotation without it.
    WheelView->SetLocalRotation(hubRotation *
                                Engine::Quaternion::AngleAxis(RollView(), Engine::Vector3::Right));
    if (!WheelHub) return;
    WheelHub->SetLocalPosition(WheelView->LocalPosition());
    WheelHub->SetLocalRotation(hubRotation);
}

// With dependent suspension both wheels of an axle tilt alike: at 0.2 on the left, 0.6 on the
// right and a limit of 10 degrees, each comes to 2. Otherwise a wheel stands straight at half
// travel, and at 0.8 it tilts by 3 degrees, mirrored for negative X.
float Wheel::Camber() const {
    const float x = GetObject().LocalPosition().X;
    if (DependentSuspension && AntiRollWheel) {
        const float higher = AntiRollWheel->_suspensionPos - _suspensionPos;
        const bool isLeft = x < AntiRollWheel->GetObject().LocalPosition().X;
        return (isLeft ? higher : -higher) * 0.5f * MaxSuspensionWheelAngle;
    }
    const float camber = (_suspensionPos - 0.5f) * MaxSuspensionWheelAngle;
    return x < 0 ? -camber : camber;
}

void Wheel::SetDamage(float damage) {
    const float taken = GetClampedDamage(damage);
    MoveableDO::SetDamage(damage);
    if (!WheelView) return;
    // Tilts add up over hits, reaching MaxVisualDamageAngle once damage equal to the initial
    // health is taken. They go to the children because OnLate rewrites the view's own rotation.
    const Engine::Quaternion tilt = Engine::Quaternion::AngleAxis(
        MaxVisualDamageAngle * taken / InitHealth(), Engine::Vector3::Up);
    for (const Engine::Share<Engine::Object>& child : WheelView->Children())
        child->SetLocalRotation(child->LocalRotation() * tilt);
}

// The visible wheel rolls away by itself.
void Wheel::DoDeath() {
    MoveableDO::DoDeath();
    ForgetSlips();
    SetEnabled(false);
    if (_collider) _collider->SetEnabled(false);
    if (!WheelView) return;
    WheelView->SetParent(nullptr);
    if (Engine::Collider* collider = WheelView->GetBelow<Engine::Collider>(true))
        collider->SetEnabled(true);
    if (_vehicle) WheelView->GetOrAdd<AboveGround>().ComeFrom(_vehicle->RB().WorldCenterOfMass());
    auto& body = WheelView->GetOrAdd<Engine::RigidBody>();
    if (!_collider) return;
    // From rpm to rad/s: 600 rpm are 10 turns or 3600 degrees a second, about 62.8 rad/s.
    const float spin = RPM() / SecondsPerMinute * DegreesPerTurn * Engine::RadiansPerDegree;
    body.Mass = _collider->Mass();
    body.IsContinuous = true;
    body.SetVelocity(_vehicle->RB().VelocityAt(WheelView->Position()));
    body.SetAngularVelocity(GetObject().Right() * spin);
}

void Wheel::RestoreObject() {
    MoveableDO::RestoreObject();
    SetEnabled(true);
    if (_collider) _collider->SetEnabled(true);
    if (!WheelView) return;
    if (Engine::RigidBody* body = WheelView->Get<Engine::RigidBody>()) {
        // At once, or it would put the wheel back where it lay.
        body->SetEnabled(false);
        body->Destroy();
    }
    const auto& children = WheelView->Children();
    for (std::size_t i = 0; i < std::min(children.size(), _viewChildRotations.size()); ++i)
        children[i]->SetLocalRotation(_viewChildRotations[i]);
    WheelView->SetParent(_viewParent.Get());
    WheelView->SetLocalPosition(_viewStart);
    if (Engine::Collider* collider = WheelView->GetBelow<Engine::Collider>(true))
        collider->SetEnabled(false);
}

// What it has lost goes with it.
void Wheel::OnDestroyed() {
    // A dead wheel's view has no parent, so it would outlive the wheel's object.
    if (IsDead() && WheelView) WheelView->Destroy();
}

}  // namespace Zelvic
