#pragma once

#include "engine/physics/PhysicsWheel.h"
#include "engine/scene/Component.h"

namespace Engine {

class RigidBody;

/// A wheel with its suspension below the body that it carries. It feels the ground along its
/// object's down axis.
class WheelCollider : public Component {
public:
    float Radius() const { return _radius; }  // m
    float Mass() const { return _mass; }      // kg
    /// Of the hub above the object when fully compressed, in m.
    float CenterHeight() const { return _centerHeight; }
    float SuspensionDistance() const { return _suspensionDistance; }  // m
    const FrictionCurve& ForwardFriction() const { return _forwardFriction; }
    const FrictionCurve& SidewaysFriction() const { return _sidewaysFriction; }
    void SetFriction(const FrictionCurve& forward, const FrictionCurve& sideways);
    /// Of both curves.
    void SetStiffness(float stiffness);
    /// Its grip is worked out in several steps: so many below a speed in m/s, and so many above.
    void SetSubSteps(float speed, int below, int above);
    /// Off: its forces neither roll the body nor throw it over its front wheel. On: they act where
    /// the tyre stands, so that a wreck stays down.
    void SetActsAtContact(bool actsAtContact) { State().ActsAtContact = actsAtContact; }

    float MotorTorque() const { return State().MotorTorque; }  // N m
    void SetMotorTorque(float torque);
    float BrakeTorque() const { return State().BrakeTorque; }  // N m, up to the largest float
    void SetBrakeTorque(float torque);
    float SteerAngle() const { return State().SteerAngle; }  // degrees to the right
    void SetSteerAngle(float angle) { State().SteerAngle = angle; }

    /// Turns a minute, positive forward.
    float Rpm() const;
    bool IsGrounded() const { return State().IsGrounded; }
    /// Of the suspension, from 0 to SuspensionDistance, in m.
    float Extension() const { return State().Extension; }
    /// Of the last step on the ground.
    const WheelContact& Contact() const { return State().Contact; }
    /// What it stands on; none in the air.
    Collider* Ground() const;
    /// Of the hub in the world, turned as the wheel is.
    Pose HubPose() const;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class Physics;
    friend class RigidBody;

    PhysicsWheel& State() { return _wheel ? *_wheel : _state; }
    const PhysicsWheel& State() const { return _wheel ? *_wheel : _state; }
    void Refresh();
    void Settle();
    void Leave();
    void TakeMoveOfObject();

    float _radius = 0.31f;
    float _mass = 16;
    float _centerHeight = 0;
    float _suspensionDistance = 0.12f;
    float _spring = 20000;  // N/m
    float _damper = 1400;   // N s/m
    FrictionCurve _forwardFriction;
    FrictionCurve _sidewaysFriction;
    std::uint32_t _excludedLayers = 0;

    PhysicsWheel* _wheel = nullptr;  // while it is in the world
    PhysicsWheel _state;             // while it is not
    bool _isOutdated = false;

    BOOST_DESCRIBE_CLASS(WheelCollider, (Component), (), (),
                         (_radius, _mass, _centerHeight, _suspensionDistance, _spring, _damper,
                          _forwardFriction, _sidewaysFriction, _excludedLayers))
};

}  // namespace Engine
