#pragma once

#include "engine/base/Vector3.h"

namespace Zelvic {

/// A blow at one point of a vehicle. All in the world's axes.
struct DamageData {
    Engine::Vector3 DamagePoint;
    Engine::Vector3 DamageForce;    // m/s that it was worth, into the vehicle
    Engine::Vector3 SurfaceNormal;  // of what was hit, toward the vehicle; unit length or zero
    float MassFactor = 1;           // less for what weighs little
    float DamageMultiplier = 1;     // a share, when a collision has several points
};

}  // namespace Zelvic
