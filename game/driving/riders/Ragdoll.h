#pragma once

#include <vector>

#include "engine/physics/RigidBody.h"

namespace Orvane::Vehicle {

/// Makes a rider's figure fly and tumble by itself: hips, chest, head and two parts of each limb
/// hang together by joints. They meet ground and barriers and nothing that races.
class Ragdoll : public Engine::Component {
public:
    static constexpr std::size_t BodyCount = 11;

    /// The figure as it was built, which tells how far its joints may turn.
    void OnCreated() override;

    void OnPhysics() override;

    void SetRagdoll(bool isEnabled);
    /// m/s and rad/s, as the bike had them.
    void AssignForce(Engine::Vector3 velocity, Engine::Vector3 angularVelocity);
    /// The hips first; none while he sits.
    const std::vector<Engine::Ref<Engine::RigidBody>>& Bodies() const { return _bodies; }

private:
    struct BuiltBone {
        Engine::Ref<Engine::Object> Bone;
        Engine::Vector3 Place;    // as seen from its parent
        Engine::Quaternion Turn;  // as seen from the part that it hangs on
    };

    void AddPart(std::size_t part);
    void AddJoint(std::size_t part);
    void PullOutOfGround(std::size_t part) const;

    float _momentumMultiplier = 1;
    float _upwardForce = 2;  // m/s
    float _spinForce = 10;   // N m s
    std::vector<BuiltBone> _bones;
    float _lyingTime = 0;  // s
    std::vector<Engine::Ref<Engine::RigidBody>> _bodies;
    std::vector<Engine::Ref<Engine::Component>> _others;  // colliders and joints

    BOOST_DESCRIBE_CLASS(Ragdoll, (Component), (SetRagdoll), (),
                         (_momentumMultiplier, _upwardForce, _spinForce))
};

}  // namespace Orvane::Vehicle
