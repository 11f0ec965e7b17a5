/*
 * Moves a point after a target by integrating a damped spring, one step per call. The constructor
 * turns frequency, damping and response into constants, and Update carries position and speed from
 * one call to the next. Long steps get adjusted constants to stay stable.
 */
#include "game/core/utils/SecondOrderDynamics.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Orvane::Utils {
namespace {

constexpr float Pi = std::numbers::pi_v<float>;

}  // namespace

// The frequency must not be 0, as it is divided by. The constants belong to position + k1 * speed
// + k2 * acceleration = target + k3 * target speed.
SecondOrderDynamics::SecondOrderDynamics(float frequency, float damping, float response,
                                         Engine::Vector3 start)
    : _lastTarget(start),
      _position(start),
      _naturalFrequency(2 * Pi * frequency),
      _damping(damping),
      _dampedFrequency(_naturalFrequency * std::sqrt(std::abs(damping * damping - 1))),
      _k1(damping / (frequency * Pi)),
      _k2(1 / (_naturalFrequency * _naturalFrequency)),
      _k3(damping * response / _naturalFrequency) {}

Engine::Vector3 SecondOrderDynamics::Update(float seconds, Engine::Vector3 target,
                                            std::optional<Engine::Vector3> speed) {
    // The negation also catches NaN, and the divisions by the time below rely on it.
    if (!(seconds > 0)) return _position;
    if (!speed) {
        speed = (target - _lastTarget) / seconds;
        _lastTarget = target;
    }

    float k1 = _k1;
    // The lower bounds grow with the step, which keeps the speed from being corrected too far at
    // once.
    float k2 = std::max({_k2, seconds * seconds / 2 + seconds * _k1 / 2, seconds * _k1});
    if (_naturalFrequency * seconds >= _damping) {
        // A long step would make the spring unstable: match where the exact solution would be.
        const float decay = std::exp(-_damping * _naturalFrequency * seconds);
        const float swing = seconds * _dampedFrequency;
        // Up to a damping of 1 the solution swings, hence the cosine; above it there is no swing
        // and the hyperbolic one applies.
        const float alpha = 2 * decay * (_damping <= 1 ? std::cos(swing) : std::cosh(swing));
        const float beta = decay * decay;
        const float share = seconds / (1 + beta - alpha);
        k1 = (1 - beta) * share;
        k2 = seconds * share;
    }
    // The position moves first, with the old speed; the new speed is then worked out from the new
    // position. Swapping the two changes the integration and its stability.
    _position += _speed * seconds;
    _speed += (target + *speed * _k3 - _position - _speed * k1) * seconds / k2;
    return _position;
}

}  // namespace Orvane::Utils
