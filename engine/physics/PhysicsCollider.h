#pragma once

#include <cstdint>

#include "engine/physics/ColliderShape.h"

namespace Engine {

class Collider;
struct PhysicsBody;

/// A form in the physics world: part of a body, or standing by itself.
struct PhysicsCollider {
    ColliderShape Shape;
    Pose Place;  // in its body, or in the world
    int Layer = 0;
    std::uint32_t ExcludedLayers = 0;  // 1 << layer for each
    float Friction = 0.6f;
    float Bounciness = 0;
    bool IsTrigger = false;
    PhysicsBody* Body = nullptr;
    Collider* Owner = nullptr;

    // Kept by the world.
    std::uint32_t Id = 0;  // in order of creation
    Pose World;
    Pose WorldBefore;  // of one without a body: where its way since the last step began
    Box Bounds;
    bool HasMoved = false;  // by itself, or new

    bool IsMesh() const { return Shape.Form == ColliderShape::Kind::Mesh; }
    std::uint32_t LayerBit() const { return 1u << Layer; }
    bool Meets(const PhysicsCollider& other) const {
        return !(ExcludedLayers & other.LayerBit()) && !(other.ExcludedLayers & LayerBit());
    }
};

}  // namespace Engine
