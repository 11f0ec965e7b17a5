#pragma once

#include "engine/base/Vector3.h"
#include "engine/scene/Component.h"

namespace Engine {

class CapsuleCollider;
class RigidBody;

/// The body of somebody who walks: an upright capsule that goes where it is told, held on the
/// ground by its own weight and stopped by what stands in its way. It stands on its object, beside
/// its RigidBody with `"Frozen": "Rotation"` and its CapsuleCollider, whose friction slows it down.
class WalkingBody : public Component {
public:
    /// From now on, in m/s over the ground; how it falls is its own matter.
    void Walk(Vector3 velocity) { _velocity = velocity; }
    Vector3 Velocity() const;

    float Radius() const;  // m
    float Height() const;  // m

    void OnPhysics() override;
    void OnDisabled() override;

private:
    Vector3 _velocity;

    BOOST_DESCRIBE_CLASS(WalkingBody, (Component), (), (), ())
};

}  // namespace Engine
