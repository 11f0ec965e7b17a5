#pragma once

#include "engine/physics/RigidBody.h"

namespace Orvane::Race {

/// Feels how hard a bike is pressed in bends. For now that never throws a rider off: only what he
/// hits does.
class RaceCrashVehicle {
public:
    explicit RaceCrashVehicle(const Engine::RigidBody& body);

    /// In each physics step.
    void Update();
    /// Across the bike, in g.
    float GForceX() const { return _gForceX; }

private:
    const Engine::RigidBody& _body;
    Engine::Vector3 _previousVelocity;
    float _gForceX = 0;
};

}  // namespace Orvane::Race
