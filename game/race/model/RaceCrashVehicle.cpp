/*
 * Turns the change of a body's velocity between two physics steps into a sideways load in g.
 */
#include "game/race/model/RaceCrashVehicle.h"

#include "engine/base/Time.h"

namespace Orvane::Race {

namespace {

constexpr float StandardGravity = 9.81f;  // m/s²

}  // namespace

RaceCrashVehicle::RaceCrashVehicle(const Engine::RigidBody& body)
    : _body(body), _previousVelocity(body.Velocity()) {}

void RaceCrashVehicle::Update() {
    const Engine::Vector3 change = _body.Velocity() - _previousVelocity;
    _previousVelocity = _body.Velocity();
    // The inverse rotation brings the change into the bike's own axes, where X is sideways. With a
    // step of 0.02 s, 0.1962 m/s across gives 9.81 m/s², or 1 g.
    const float across = (_body.Rotation().Inverse() * change).X / Engine::Time::PhysicsStep;
    _gForceX = std::abs(across) / StandardGravity;
}

}  // namespace Orvane::Race
