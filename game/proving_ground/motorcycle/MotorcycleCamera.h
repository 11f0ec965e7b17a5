#pragma once

#include "engine/base/Vector3.h"
#include "engine/scene/Component.h"

namespace Orvane::Vehicle {

class MotorcycleController;

/// Follows the motorcycle, and watches from where it is when the rider falls.
class MotorcycleCamera : public Engine::Component {
public:
    Engine::Vector3 Offset{0, 1.9f, -4.2f};  // m from the bike; the faster it is, the nearer
    Engine::Vector3 RotationOffset;          // m from the rider to where it looks

    void OnStarted() override;
    void OnLate() override;

private:
    Engine::Ref<MotorcycleController> _motorcycle;
    Engine::Ref<Engine::Object> _target;

    BOOST_DESCRIBE_CLASS(MotorcycleCamera, (Component), (Offset, RotationOffset), (), ())
};

}  // namespace Orvane::Vehicle
