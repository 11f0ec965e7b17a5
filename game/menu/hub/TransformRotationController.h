#pragma once

#include "engine/base/Vector2.h"
#include "engine/scene/Object.h"

namespace Orvane {

/// Turns a bike on its stand: with the finger, and slowly by itself once nobody has touched it for
/// a while.
class TransformRotationController final : public Engine::Component {
public:
    void OnCreated() override;
    void OnFrame() override;

    void ResetRotation();
    /// Off during a camera sequence.
    void CanActivateRotation(bool isActive) { _activateRotation = isActive; }

private:
    Engine::Ref<Engine::Object> _turned;
    Engine::Vector3 _baseRotation;  // degrees
    float _damping = 5;
    float _idleRotationSpeed = 10;  // degrees a second
    float _idleStartDelay = 1;      // s

    Engine::Vector2 _currentVelocity;  // degrees a frame
    float _idleDelayCooldown = 0;      // s
    bool _isBeingDragged = false;
    bool _activateIdle = false;  // only on the bikes' own page
    bool _activateRotation = true;

    BOOST_DESCRIBE_CLASS(TransformRotationController, (Component),
                         (ResetRotation, CanActivateRotation), (),
                         (_turned, _baseRotation, _damping, _idleRotationSpeed, _idleStartDelay))
};

}  // namespace Orvane
