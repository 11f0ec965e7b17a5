#pragma once

#include "engine/physics/RigidBody.h"

namespace Zelvic {

/// Moves the body beside it to and fro between two places.
class MoveRB : public Engine::Component {
public:
    // In the space of the object's parent.
    Engine::Vector3 StartPosition;
    Engine::Vector3 EndPosition;
    float Speed = 10;  // m/s
    /// It travels, and pushes what it meets; otherwise it is put from place to place.
    bool UseRBMovePosition = false;

    void OnStarted() override;
    void OnPhysics() override;

private:
    Engine::Ref<Engine::RigidBody> _body;
    // In the world.
    Engine::Vector3 _start;
    Engine::Vector3 _end;
    bool _goesToEnd = true;

    BOOST_DESCRIBE_CLASS(MoveRB, (Component),
                         (StartPosition, EndPosition, Speed, UseRBMovePosition), (), ())
};

}  // namespace Zelvic
