#pragma once

#include "engine/scene/Object.h"

namespace Orvane::Vehicle {

/// Where a bike is to be seen: on one that races, or on a stage. It holds one body at a time.
class VisualLoader : public Engine::Component {
public:
    /// In place of the one that it has. A body is all that is seen of a bike: its wheels stay in
    /// its forks.
    void LoadVisual(Engine::Object& body);
    Engine::Object* Body() const { return _vehicleInstance.Get(); }

private:
    Engine::Ref<Engine::Object> _bodyParent;  // none: its own object
    Engine::Vector3 _positionOffset;
    Engine::Vector3 _rotationOffset;  // degrees
    Engine::Ref<Engine::Object> _vehicleInstance;

    BOOST_DESCRIBE_CLASS(VisualLoader, (Component), (), (),
                         (_bodyParent, _positionOffset, _rotationOffset))
};

}  // namespace Orvane::Vehicle
