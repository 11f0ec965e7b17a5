#pragma once

#include <vector>

#include "engine/physics/PhysicsBody.h"

namespace Engine {

class PhysicsWorld;

/// Carries bodies on their wheels: springs, drive, brakes and grip.
class WheelSolver {
public:
    explicit WheelSolver(const PhysicsWorld& world) : _world(world) {}

    /// Changes the body's velocities by what its wheels do in one step. `old` are those before this
    /// step's gravity and forces.
    void Solve(PhysicsBody& body, Vector3 oldVelocity, Vector3 oldAngularVelocity);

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
        float SpinInertia;  // kg m²
        float RollingMass;  // like Forward.Mass, while the wheel turns along
        float ForwardPeak;  // of the friction curves
        float SidewaysPeak;
        float Load = 0;  // N
        // While it rolls: speeds over the ground in m/s, and what it has pushed so far in N s.
        float Ahead = 0;
        float Aside = 0;
        float Forwards = 0;
        float Sideways = 0;
    };
    // How much the speeds at one wheel change for each N s that another one, or the same, pushes.
    struct Coupling {
        float AheadByForward, AsideByForward;
        float AheadBySide, AsideBySide;
    };

    void Stand(PhysicsBody& body, PhysicsWheel& wheel);
    void Carry(PhysicsBody& body, Foot& foot, Vector3 oldVelocity, Vector3 oldAngularVelocity);
    void Roll(PhysicsBody& body);
    void Couple(const PhysicsBody& body);
    void Roll(std::size_t foot, float step);
    static void Spin(PhysicsWheel& wheel, float step);
    static Push PushAlong(const PhysicsBody& body, Vector3 arm, Vector3 direction);
    static void Apply(PhysicsBody& body, const Push& push, float impulse);
    static Vector3 VelocityOver(const PhysicsBody& body, const Foot& foot);

    const PhysicsWorld& _world;
    // Of the present body.
    std::vector<Foot> _feet;
    std::vector<Coupling> _couplings;  // from each foot to each
};

}  // namespace Engine
