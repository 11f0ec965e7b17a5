#pragma once

#include "engine/physics/FrictionCurve.h"
#include "engine/physics/PhysicsCollider.h"

namespace Engine {

class WheelCollider;

/// Where a wheel stands on the ground, and what passes between them.
struct WheelContact {
    PhysicsCollider* Ground = nullptr;
    Vector3 Point;
    Vector3 Normal;
    Vector3 Forward;  // the wheel's own, along the ground
    Vector3 Side;     // to its right, along the ground
    float Force = 0;  // N along the normal
    float ForwardSlip = 0;
    float SidewaysSlip = 0;
};

/// A sprung wheel that feels the ground with a single ray. Its place is the hub's when fully
/// compressed.
struct PhysicsWheel {
    // Settings.
    Pose Place;                        // in its body
    float Radius = 0.31f;              // m
    float Mass = 16;                   // kg
    float SuspensionDistance = 0.12f;  // m
    float Spring = 20000;              // N/m
    float Damper = 1400;               // N s/m
    FrictionCurve ForwardFriction;
    FrictionCurve SidewaysFriction;
    float SubStepSpeed = 5;  // m/s
    int SubStepsBelow = 3;
    int SubStepsAbove = 8;
    std::uint32_t ExcludedLayers = 0;
    /// Off: its forces neither roll the body nor pitch it, which keeps a bike on its wheels. On:
    /// they act where the tyre stands, so that what has fallen stays down.
    bool ActsAtContact = false;

    WheelCollider* Owner = nullptr;

    // What drives it.
    float MotorTorque = 0;  // N m
    float BrakeTorque = 0;  // N m, may be the largest float
    float SteerAngle = 0;   // degrees, to the right

    // What became of it.
    PhysicsBody* Body = nullptr;
    float Spin = 0;       // rad/s, positive forward
    float SpinAngle = 0;  // degrees, [0, 360)
    float Extension = 0;  // m, from 0 to SuspensionDistance
    bool IsGrounded = false;
    WheelContact Contact;  // of the last step on the ground

    /// Of the hub, turned as the wheel is.
    Pose HubPose() const;
};

}  // namespace Engine
