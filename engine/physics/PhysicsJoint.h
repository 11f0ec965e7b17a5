#pragma once

#include <boost/describe/class.hpp>
#include <memory>
#include <vector>

#include "engine/base/Pose.h"

class btGeneric6DofSpring2Constraint;

namespace Engine {

class Joint;
struct PhysicsBody;

/// Turns a joint about its x axis toward an angle.
struct JointSpring {
    float Stiffness = 0;  // N m a radian; 0 is none
    float Damping = 0;    // N m s
    float Angle = 0;      // degrees

    BOOST_DESCRIBE_CLASS(JointSpring, (), (Stiffness, Damping, Angle), (), ())
};

/// Holds two bodies together at one point and lets the first turn against the second, within
/// limits. The two never collide with each other. It stands where `InFirst` and `InSecond` meet;
/// when they are also turned alike, all its angles are 0.
struct PhysicsJoint {
    /// From here on an axis turns freely.
    static constexpr float FreeAngle = 180;

    // Settings, free to change between steps.
    PhysicsBody* First = nullptr;
    PhysicsBody* Second = nullptr;
    Pose InFirst;
    Pose InSecond;
    // Degrees about the joint's own axes. Both 0 is stiff. About y it can't go beyond 85.
    Vector3 LeastAngles;
    Vector3 MostAngles;
    float Friction = 0;    // N m against every turn
    float Bounciness = 0;  // at the ends of the angles, 0 to 1
    JointSpring Spring;
    Joint* Owner = nullptr;

    // Kept by the world.
    Vector3 Force;  // N, on the first body in the last step
    std::shared_ptr<btGeneric6DofSpring2Constraint> Double;  // made when it is first needed
};

/// What hangs together is awake together: a sleeping part would hold the others like a wall.
void WakeTogether(const std::vector<PhysicsJoint*>& joints);
/// What is stopped on its way stops the others with it, or a fast body would be torn apart.
void StopTogether(const std::vector<PhysicsJoint*>& joints);
/// The liveliest part says since when all have been still.
void RestTogether(const std::vector<PhysicsJoint*>& joints);

}  // namespace Engine
