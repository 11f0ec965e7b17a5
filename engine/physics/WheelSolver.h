#pragma once

#include <span>
#include <vector>

#include "engine/physics/PhysicsBody.h"
#include "engine/physics/RollingTyres.h"

namespace Engine {

class PhysicsWorld;

/// Carries bodies on their wheels: springs, drive, brakes and grip.
class WheelSolver {
public:
    explicit WheelSolver(const PhysicsWorld& world) : _world(world) {}

    /// Puts a body on its wheels: its springs carry it. `old` are its velocities before this step's
    /// gravity and forces.
    void Stand(PhysicsBody& body, Vector3 oldVelocity, Vector3 oldAngularVelocity);
    /// Drive, brakes and grip for all bodies that were put on their wheels since the last call.
    void Roll();

private:
    // An impulse along one direction at a wheel's working point.
    struct Push {
        Vector3 Along;
        Vector3 Turn;  // change of the angular velocity for each N s
        float Mass;    // what it moves there: N s for each m/s along it
    };
    // A wheel on the ground during one step.
    struct Foot {
        PhysicsWheel* Wheel;
        Vector3 Arm;  // from the centre of mass to the working point
        float Depth;  // of the rim below the ground, m; mostly below 0
        Vector3 GroundVelocity;
        Push Up, Forward, Side;
    };
    // A body and its wheels on the ground.
    struct Rider {
        PhysicsBody* Body;
        std::size_t FirstFoot;
        std::size_t FootCount;
        int SubSteps;
    };

    void Stand(PhysicsBody& body, PhysicsWheel& wheel);
    static void Carry(PhysicsBody& body, const Foot& foot, Vector3 oldVelocity,
                      Vector3 oldAngularVelocity);
    void Roll(std::span<const Rider> riders);
    void PutDown(int place, const Rider& rider);
    void TakeUp(int place, const Rider& rider);
    static void Spin(PhysicsWheel& wheel, float step);
    static Push PushAlong(const PhysicsBody& body, Vector3 arm, Vector3 direction);
    static void Apply(PhysicsBody& body, const Push& push, float impulse);
    static Vector3 VelocityOver(const PhysicsBody& body, const Foot& foot);

    const PhysicsWorld& _world;
    std::vector<Rider> _riders;
    std::vector<Foot> _feet;
    RollingTyres _tyres;
};

}  // namespace Engine
