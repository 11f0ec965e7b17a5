/*
 * Keeps a body from slipping down through the ground between two physics steps. Each awake step
 * looks along the way from the remembered middle to the present one. If ground lies between, the
 * body is lifted above it and loses its speed into it.
 */
#include "game/driving/damage/AboveGround.h"

#include <algorithm>

#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Register.h"
#include "game/core/constants/Layers.h"

using Engine::Vector3;

namespace Zelvic {

REGISTER_COMPONENT(AboveGround);

namespace {

constexpr float LongestWay = 3;       // m in one step; beyond it somebody has put it elsewhere
constexpr float LeastHeight = 0.05f;  // m of its middle above the ground

}  // namespace

void AboveGround::OnPhysics() {
    auto* body = GetObject().Get<Engine::RigidBody>();
    if (!body) return _lastMiddle.reset();
    if (body->IsAsleep()) return;
    const Vector3 middle = body->WorldCenterOfMass();
    const Vector3 from = std::exchange(_lastMiddle, middle).value_or(middle);
    const Engine::Ray way{.Origin = from,
                          .Direction = middle - from,
                          .Length = Distance(from, middle),
                          .Layers = Layers::Mask(Layers::GROUND)};
    Engine::RayHit hit;
    // _lastMiddle already holds the new middle, so after a jump the next step measures from there.
    if (way.Length > LongestWay || !Engine::Physics::Raycast(way, hit)) return;
    _lastMiddle = hit.Point + hit.Normal * LeastHeight;
    body->SetPosition(body->Position() + (*_lastMiddle - middle));
    // Falling at 4 m/s gives -4, which is taken away; rising gives 0 and changes nothing.
    const float fall = std::min(Dot(body->Velocity(), hit.Normal), 0.0f);
    body->SetVelocity(body->Velocity() - hit.Normal * fall);
}

}  // namespace Zelvic
