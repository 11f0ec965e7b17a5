#pragma once

#include <vector>

#include "engine/base/Vector2.h"
#include "engine/scene/Object.h"

namespace Orvane::Boosters {

/// Turns a showpiece under the player's finger. Near its limits it turns ever more slowly; let go,
/// it comes back to the front.
class TouchScreenRotator final : public Engine::Component {
public:
    float XRotationLimit = 360;  // degrees; 0 holds the axis, 360 leaves it free
    float YRotationLimit = 360;
    float ZRotationLimit = 360;

    void Grab() { _grabbed = true; }
    void Release() { _grabbed = false; }
    /// By the way of a finger in pixels. Only while it is grabbed.
    void Rotate(Engine::Vector2 delta);
    void OnFrame() override;

    /// Degrees a pixel for an axis that is turned so far.
    float GetSensitivity(float angle, float maxAngle) const;
    /// The same turn, between -180 and 180 degrees.
    static float NormalizeAngle(float angle);

private:
    std::vector<Engine::Ref<Engine::Object>> _rotatableObjects;
    float _rotationSensitivity = 0.2f;  // degrees a pixel
    bool _magnetizeToCenter = true;
    float _magnetizeSpeed = 5;  // shares of the way a second
    bool _grabbed = false;

    BOOST_DESCRIBE_CLASS(TouchScreenRotator, (Component),
                         (XRotationLimit, YRotationLimit, ZRotationLimit, Grab, Release), (),
                         (_rotatableObjects, _rotationSensitivity, _magnetizeToCenter,
                          _magnetizeSpeed))
};

}  // namespace Orvane::Boosters
