#pragma once

#include <optional>

#include "engine/base/Vector3.h"

namespace Orvane::Utils {

/// Follows a moving target like a damped spring.
class SecondOrderDynamics {
public:
    /// `frequency` in hertz; with a `damping` below 1 it overshoots; `response` says how strongly
    /// the target's own speed drives it.
    SecondOrderDynamics(float frequency, float damping, float response, Engine::Vector3 start);

    /// The follower after this time. Without the target's speed, it is taken from the last target.
    /// A time of 0 or less changes nothing.
    Engine::Vector3 Update(float seconds, Engine::Vector3 target,
                           std::optional<Engine::Vector3> speed = {});

private:
    Engine::Vector3 _lastTarget;
    Engine::Vector3 _position;
    Engine::Vector3 _speed;
    float _naturalFrequency;  // radians per second
    float _damping;
    float _dampedFrequency;
    float _k1;
    float _k2;
    float _k3;
};

}  // namespace Orvane::Utils
