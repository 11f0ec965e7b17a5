/*
 * Ties a wheel component to its PhysicsWheel in the physics world. The running state lives in
 * _wheel while that exists and in _state otherwise; State picks the right one, so that the setters
 * work at any time. Refresh only asks to be settled later. Settle then looks for the body and adds
 * the wheel, and Leave takes it out and saves its state for the next time.
 */
#include "engine/physics/WheelCollider.h"

#include <numbers>

#include "engine/physics/Collider.h"
#include "engine/physics/Mount.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Register.h"

namespace Engine {

REGISTER_COMPONENT(WheelCollider);

void WheelCollider::SetFriction(const FrictionCurve& forward, const FrictionCurve& sideways) {
    // Written to the fields too, because Settle copies them over the saved state when it adds the
    // wheel.
    _forwardFriction = State().ForwardFriction = forward;
    _sidewaysFriction = State().SidewaysFriction = sideways;
}

void WheelCollider::SetStiffness(float stiffness) {
    _forwardFriction.Stiffness = State().ForwardFriction.Stiffness = stiffness;
    _sidewaysFriction.Stiffness = State().SidewaysFriction.Stiffness = stiffness;
}

void WheelCollider::SetSubSteps(float speed, int below, int above) {
    State().SubStepSpeed = speed;
    State().SubStepsBelow = below;
    State().SubStepsAbove = above;
}

void WheelCollider::SetMotorTorque(float torque) {
    PhysicsWheel& wheel = State();
    if (torque == wheel.MotorTorque) return;
    wheel.MotorTorque = torque;
    // Nothing else would tell a sleeping bike that its rider opens the throttle.
    if (wheel.Body && torque != 0) wheel.Body->Wake();
}

void WheelCollider::SetBrakeTorque(float torque) {
    PhysicsWheel& wheel = State();
    // From 300 to 0 wakes the body, as it may now roll; from 0 to 300 does not. The old torque is
    // compared here, so it must be overwritten afterwards.
    if (wheel.Body && torque < wheel.BrakeTorque) wheel.Body->Wake();
    wheel.BrakeTorque = torque;
}

float WheelCollider::Rpm() const {
    // Spin is in radians a second: 31.4 makes about 300 turns a minute.
    return State().Spin * 60 / (2 * std::numbers::pi_v<float>);
}

Collider* WheelCollider::Ground() const {
    const PhysicsWheel& wheel = State();
    // In the air the contact of the last step on the ground is still there, hence the look at
    // IsGrounded.
    return wheel.IsGrounded && wheel.Contact.Ground ? wheel.Contact.Ground->Owner : nullptr;
}

Pose WheelCollider::HubPose() const {
    if (_wheel) return _wheel->HubPose();
    const Object& object = GetObject();
    return Pose{object.Position(), object.Rotation()} * Pose{{0, _centerHeight, 0}, {}};
}

void WheelCollider::OnEnabled() {
    Component::OnEnabled();
    Refresh();
}

void WheelCollider::OnDisabled() {
    Component::OnDisabled();
    if (_isOutdated) Physics::SettleNoMore(*this);
    _isOutdated = false;
    Leave();
}

void WheelCollider::Refresh() {
    if (_isOutdated || !IsWorking()) return;
    _isOutdated = true;
    Physics::SettleLater(*this);
}

void WheelCollider::Settle() {
    _isOutdated = false;
    const bool isPresent = IsWorking() && GetObject().IsActiveInScene();
    RigidBody* body = isPresent ? BodyOver(GetObject()) : nullptr;
    // Still on the same body: adding the wheel anew would gain nothing.
    if (_wheel && body && _wheel->Body == body->_body) return;
    Leave();
    if (!body) return;

    // Starting from the saved state lets spin, torques and sub-steps outlast a change of body.
    PhysicsWheel settings = _state;
    settings.Place = *PlaceBelow(GetObject(), body->GetObject()) * Pose{{0, _centerHeight, 0}, {}};
    settings.Radius = _radius;
    settings.Mass = _mass;
    settings.SuspensionDistance = _suspensionDistance;
    settings.Spring = _spring;
    settings.Damper = _damper;
    settings.ForwardFriction = _forwardFriction;
    settings.SidewaysFriction = _sidewaysFriction;
    settings.ExcludedLayers = _excludedLayers;
    settings.Owner = this;
    _wheel = &Physics::World().AddWheel(settings, *body->_body);
    Physics::Join(*this);
}

void WheelCollider::Leave() {
    if (!_wheel) return;
    // Has to be copied before the wheel is removed. Body and contact are then cleared, since what
    // they point to may be gone when the state is next read.
    _state = *_wheel;
    _state.Body = nullptr;
    _state.IsGrounded = false;
    _state.Contact = {};
    Physics::Leave(*this);
    Physics::World().Remove(*_wheel);
    _wheel = nullptr;
}

void WheelCollider::TakeMoveOfObject() {
    const std::optional<Pose> mount = PlaceBelow(GetObject(), _wheel->Body->Owner->GetObject());
    if (mount) {
        _wheel->Place = *mount * Pose{{0, _centerHeight, 0}, {}};
    } else {
        // The object is no longer below that body, so Settle has to look for another.
        Refresh();
    }
}

}  // namespace Engine
