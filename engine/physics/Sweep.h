#pragma once

#include "engine/physics/PhysicsCollider.h"

namespace Engine {

/// A collider on its way through a step: it glides from one pose to the other.
struct Glide {
    const PhysicsCollider& Collider;
    Pose From;
    Pose To;
};

/// Whether two colliders touch at the end of their ways. One of them may be a triangle mesh.
bool Overlap(const PhysicsCollider& a, const PhysicsCollider& b);

/// The share of their ways, from 0 to 1, after which they are `depth` deep in each other; 1 when
/// they never are.
float MeetingShare(const Glide& a, const Glide& b, float depth);

}  // namespace Engine
