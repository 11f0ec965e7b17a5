#pragma once

#include "engine/physics/RigidBody.h"

namespace Zelvic {

/// Turns the body beside it without end.
class RotateRB : public Engine::Component {
public:
    Engine::Vector3 RotateVelocity;  // degrees a second about its own axes

    void OnStarted() override;
    void OnPhysics() override;

private:
    Engine::Ref<Engine::RigidBody> _body;

    BOOST_DESCRIBE_CLASS(RotateRB, (Component), (RotateVelocity), (), ())
};

}  // namespace Zelvic
