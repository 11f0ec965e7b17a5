#pragma once

#include "engine/base/Time.h"
#include "engine/physics/PhysicsWorld.h"

namespace Engine {

inline void Simulate(PhysicsWorld& world, float seconds) {
    for (float time = 0; time < seconds; time += Time::PhysicsStep)
        world.Step();
}

/// Ground as a fine net of triangles, `slope` m higher for each metre ahead.
inline PhysicsCollider& AddGround(PhysicsWorld& world, float halfSize, float slope = 0,
                                  float cell = 10) {
    std::vector<Vector3> points;
    std::vector<std::uint32_t> corners;
    const int cells = static_cast<int>(2 * halfSize / cell);
    for (int z = 0; z <= cells; ++z) {
        for (int x = 0; x <= cells; ++x) {
            const float ahead = static_cast<float>(z) * cell - halfSize;
            points.emplace_back(static_cast<float>(x) * cell - halfSize, ahead * slope, ahead);
            if (x == cells || z == cells) continue;
            const auto first = static_cast<std::uint32_t>(z * (cells + 1) + x);
            const std::uint32_t next = first + cells + 1;
            for (const std::uint32_t corner : {first, next, next + 1, first, next + 1, first + 1})
                corners.push_back(corner);
        }
    }
    return world.AddCollider(
        {.Shape = ColliderShape::Triangles(std::make_shared<CollisionMesh>(points, corners))});
}

/// A racing motorcycle with its rider, standing on its wheels. Its hull is on layer 3 and does not
/// meet the ground's layer 0.
struct TestBike {
    explicit TestBike(PhysicsWorld& world, const Pose& pose = {})
        : Body(world.AddBody({.Mass = 200,
                              .Inertia = Vector3{35, 35, 18},
                              .CenterOfMass = Vector3{0, 0.55f, 0},
                              .IsContinuous = true},
                             pose)),
          Hull(world.AddCollider({.Shape = ColliderShape::Cuboid({0.3f, 0.4f, 1}),
                                  .Place = {{0, 0.7f, 0}, {}},
                                  .Layer = 3,
                                  .ExcludedLayers = 1,
                                  .Body = &Body})),
          Front(AddWheel(world, 0.7f)),
          Rear(AddWheel(world, -0.7f)) {}

    /// The height of its wheels' mounts when it stands at rest: the springs give way by 0.05 m.
    static constexpr float WheelHeight = 0.31f + 0.07f;

    void Brake(float torque) { Front.BrakeTorque = Rear.BrakeTorque = torque; }
    /// Degrees from upright.
    float Lean() const {
        return std::acos(std::min(1.0f, (Body.Now.Rotation * Vector3::Up).Y)) * 57.29578f;
    }

    PhysicsBody& Body;
    PhysicsCollider& Hull;
    PhysicsWheel& Front;
    PhysicsWheel& Rear;

private:
    PhysicsWheel& AddWheel(PhysicsWorld& world, float ahead) {
        return world.AddWheel({.Place = {{0, WheelHeight, ahead}, {}}}, Body);
    }
};

}  // namespace Engine
