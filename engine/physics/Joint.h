#pragma once

#include "engine/physics/PhysicsJoint.h"
#include "engine/scene/Component.h"

namespace Engine {

class RigidBody;

/// Holds the nearest body on its object or above to another one: a limb to its trunk, a door to
/// its car. It stands where its object does and turns about that object's axes. While either body
/// is out of the world it holds nothing. What it holds together never collides with each other.
class Joint : public Component {
public:
    Ref<RigidBody> Other;
    /// Where the other body holds it, in that one's space. None: wherever it is when the two meet.
    std::optional<Pose> PlaceInOther;
    // How far its body may turn against the other one, in degrees about each axis. Both 0 is stiff,
    // -180 and 180 is free. About y it can't go beyond 85.
    Vector3 LeastAngles;
    Vector3 MostAngles;
    float Friction = 0;    // N m against every turn
    float Bounciness = 0;  // at the ends of the angles, 0 to 1
    JointSpring Spring;

    bool IsHolding() const { return _joint; }
    /// N, that it took to hold on in the last step.
    float Force() const { return _joint ? _joint->Force.Length() : 0; }
    /// m, by which the two have come apart.
    float Gap() const;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class Physics;
    friend class RigidBody;

    void Follow();
    void Part();

    PhysicsJoint* _joint = nullptr;  // while both bodies are in the world

    BOOST_DESCRIBE_CLASS(Joint, (Component),
                         (Other, LeastAngles, MostAngles, Friction, Bounciness, Spring), (), ())
};

}  // namespace Engine
