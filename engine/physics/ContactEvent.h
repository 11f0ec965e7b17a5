#pragma once

#include <array>

#include "engine/physics/PhysicsCollider.h"

namespace Engine {

enum class TouchPhase { Begin, Stay, End };

struct ContactPoint {
    Vector3 Point;
    Vector3 Normal;  // from the second collider to the first
};

/// Two colliders that push each other; the first always belongs to a body.
struct ContactEvent {
    TouchPhase Phase = TouchPhase::Begin;
    PhysicsCollider* First = nullptr;
    PhysicsCollider* Second = nullptr;
    Vector3 RelativeVelocity;  // of the second as the first sees it, before they push each other
    Vector3 Impulse;           // on the first, N s
    std::array<ContactPoint, 4> Points;
    int PointCount = 0;
};

}  // namespace Engine
