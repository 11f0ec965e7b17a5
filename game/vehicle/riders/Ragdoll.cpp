/*
 * Turns a rider's figure into a single rigid box and back. SetRagdoll adds or destroys the body
 * and the collider as a pair, and AssignForce then throws the figure, which works only while the
 * body exists.
 */
#include "game/vehicle/riders/Ragdoll.h"

#include "engine/base/Random.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Register.h"
#include "game/core/constants/Layers.h"

using Engine::Vector3;

namespace Orvane::Vehicle {

REGISTER_COMPONENT(Ragdoll);

namespace {

// A crouched rider, above his figure's origin on the ground.
constexpr Vector3 Extents{0.45f, 0.6f, 0.8f};  // m
constexpr Vector3 Middle{0, 0.95f, -0.15f};
constexpr float Weight = 75;  // kg

}  // namespace

void Ragdoll::SetRagdoll(bool isEnabled) {
    // The body itself tells the present state, so asking twice for the same one adds no second
    // pair.
    if (isEnabled == static_cast<bool>(_body)) return;
    if (!isEnabled) {
        GetObject().Get<Engine::BoxCollider>()->Destroy();
        return _body->Destroy();
    }
    Engine::Object& figure = GetObject();
    figure.SetLayer(Layers::THROWN);
    _body = &figure.Add<Engine::RigidBody>();
    _body->Mass = Weight;
    _body->AngularDamping = 0.6f;
    _body->IsContinuous = true;
    _body->Interpolates = true;
    auto& collider = figure.Add<Engine::BoxCollider>();
    collider.SetSize(Extents);
    collider.SetCenter(Middle);
    collider.SetFriction(0.7f);
    // The mask names what to pass through, hence the complement: the default and ground layers are
    // the two that still stop it.
    collider.SetExcludedLayers(~(Layers::Mask(Layers::DEFAULT) | Layers::Mask(Layers::GROUND)));
}

void Ragdoll::AssignForce(Vector3 velocity, Vector3 angularVelocity) {
    if (!_body) return;
    // Its own, so that a race draws the same numbers with and without figures.
    static Engine::Random random(1);
    const auto spin = [&] { return random.Float(-0.6f, 0.6f) * _spinForce; };
    // With the default factors an upright figure from a bike at (0, 0, 20) leaves at (0, 2, 20).
    _body->SetVelocity(velocity * _momentumMultiplier + GetObject().Up() * _upwardForce);
    _body->SetAngularVelocity(angularVelocity);
    _body->AddLocalTorqueImpulse({spin(), spin(), spin()});
}

}  // namespace Orvane::Vehicle
