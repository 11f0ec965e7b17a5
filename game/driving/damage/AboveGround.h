#pragma once

#include <optional>

#include "engine/base/Vector3.h"
#include "engine/scene/Component.h"

namespace Zelvic {

/// Beside the body of something light that a vehicle has lost: the vehicle may lie on it and press
/// it through the ground, which would then hold it below.
class AboveGround : public Engine::Component {
public:
    /// Begins with a point that is surely above: the middle of its vehicle.
    void ComeFrom(Engine::Vector3 point) { _lastMiddle = point; }

    void OnPhysics() override;

private:
    std::optional<Engine::Vector3> _lastMiddle;  // of the body, in the world

    BOOST_DESCRIBE_CLASS(AboveGround, (Component), (), (), ())
};

}  // namespace Zelvic
