#pragma once

#include <cstdint>

#include "engine/base/Curve.h"
#include "engine/physics/RigidBody.h"
#include "engine/render/IDrawsLines.h"

namespace Zelvic {

/// A wheel by itself, for carts: it feels the ground with one ray and pushes the body above it.
/// While it touches the ground its spring also pulls, back to where it rests.
class SimpleWheel : public Engine::Component, public Engine::IDrawsLines {
public:
    float Mass = 20;                         // kg, on which its grip acts
    float Radius = 0.5f;                     // m
    float MaxSpeed = 1000;                   // m/s, at the end of PowerCurve
    float MotorTorque = 0;                   // N
    float BrakeTorque = 0;                   // N
    Engine::Curve PowerCurve;                // a share of MotorTorque, by that of MaxSpeed
    std::uint32_t CollisionLayerMask = ~0u;  // 1 << layer for each on which it stands
    float TireGripFactor = 0.03f;            // of its sideways speed that it takes in a step
    float SuspensionRestDist = 0.5f;         // m
    float SpringTravel = 0.5f;               // m
    float SpringStrength = 400;              // N over SpringTravel
    float SpringDamper = 20;                 // N s/m

    bool Grounded() const { return _grounded; }

    void OnCreated() override;
    void OnPhysics() override;
    /// How hard it holds against sliding.
    void DrawLines(Engine::WorldLines& lines) const override;

private:
    float FeelGround();
    Engine::Vector3 Drive(Engine::Vector3 forward) const;

    Engine::Ref<Engine::RigidBody> _body;
    bool _grounded = false;
    Engine::Vector3 _sidewaysForce;  // N

    BOOST_DESCRIBE_CLASS(SimpleWheel, (Component),
                         (Mass, Radius, MaxSpeed, MotorTorque, BrakeTorque, PowerCurve,
                          CollisionLayerMask, TireGripFactor, SuspensionRestDist, SpringTravel,
                          SpringStrength, SpringDamper),
                         (), ())
};

}  // namespace Zelvic
