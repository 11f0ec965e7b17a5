#pragma once

#include "engine/physics/RigidBody.h"

namespace Orvane::Vehicle {

/// Makes a rider's figure fly and tumble by itself. It is one stiff body, which meets ground and
/// barriers and nothing that races.
class Ragdoll : public Engine::Component {
public:
    void SetRagdoll(bool isEnabled);
    /// m/s and rad/s, as the bike had them.
    void AssignForce(Engine::Vector3 velocity, Engine::Vector3 angularVelocity);

private:
    float _momentumMultiplier = 1;
    float _upwardForce = 2;  // m/s
    float _spinForce = 10;   // N m s
    Engine::Ref<Engine::RigidBody> _body;

    BOOST_DESCRIBE_CLASS(Ragdoll, (Component), (SetRagdoll), (),
                         (_momentumMultiplier, _upwardForce, _spinForce))
};

}  // namespace Orvane::Vehicle
