#pragma once

#include <vector>

#include "engine/physics/PhysicsWorld.h"

namespace Engine {

class Joint;
class WheelCollider;

struct Ray {
    Vector3 Origin;
    Vector3 Direction;           // any length
    float Length = 0;            // m
    std::uint32_t Layers = ~0u;  // 1 << layer for each that it sees
    const RigidBody* Ignored = nullptr;
    bool HitsTriggers = false;
};

struct RayHit {
    Engine::Collider* Collider = nullptr;
    RigidBody* Body = nullptr;  // none when the collider stands by itself
    float Distance = 0;
    Vector3 Point;
    Vector3 Normal;
};

/// The physics of all loaded scenes. In each physics step it moves the bodies after the physics
/// hooks have run, shows that on their objects, and then tells components what touched.
class Physics {
public:
    /// m/s²
    static Vector3 Gravity() { return World().Gravity; }
    /// The nearest collider along the ray, seen from outside: one that holds the origin is not met.
    static bool Raycast(const Ray& ray, RayHit& hit);
    /// All of them, the nearest first.
    static std::vector<RayHit> RaycastAll(const Ray& ray);

    // For the components of this folder.
    static PhysicsWorld& World();
    static void Join(RigidBody& body);
    static void Join(Collider& collider);
    static void Join(WheelCollider& wheel);
    static void Join(Joint& joint);
    static void Leave(RigidBody& body);
    static void Leave(Collider& collider);
    static void Leave(WheelCollider& wheel);
    static void Leave(Joint& joint);
    static void SettleLater(Collider& collider);
    static void SettleLater(WheelCollider& wheel);
    static void SettleNoMore(Collider& collider);
    static void SettleNoMore(WheelCollider& wheel);

    // Parts of the frame.
    static void ShowExactPoses();
    static void Simulate();
    static void TellListeners();
    static void Interpolate();

private:
    static void Settle();
    static PhysicsRay InWorld(const Ray& ray);
    static void TakeMovesOfObjects();
};

}  // namespace Engine
