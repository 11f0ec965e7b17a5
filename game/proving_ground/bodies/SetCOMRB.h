#pragma once

#include "engine/base/Vector3.h"
#include "engine/scene/Component.h"

namespace Zelvic {

/// Gives the body beside it a centre of mass of its own.
class SetCOMRB : public Engine::Component {
public:
    Engine::Vector3 ComPos;  // in the body's space

    void OnStarted() override;

private:
    BOOST_DESCRIBE_CLASS(SetCOMRB, (Component), (ComPos), (), ())
};

}  // namespace Zelvic
