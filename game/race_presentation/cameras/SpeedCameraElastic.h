#pragma once

#include "engine/animation/VirtualCamera.h"
#include "engine/physics/RigidBody.h"

namespace Orvane::Race {

/// Rides close behind a bike, and falls back and looks wider the faster it is.
class SpeedCameraElastic : public Engine::Component {
public:
    void SetTarget(Engine::RigidBody& body);
    void OnLate() override;

private:
    Engine::Ref<Engine::VirtualCamera> _vcam;
    float _minDistance = 2.5f;  // m
    float _maxDistance = 4.5f;
    float _smoothTime = 0.3f;  // s
    float _minSpeed = 0;       // m/s
    float _maxSpeed = 50;
    float _minFov = 70;  // degrees
    float _maxFov = 80;

    Engine::Ref<Engine::RigidBody> _targetRb;
    Engine::Vector3 _currentOffset;  // in the bike's own directions
    Engine::Vector3 _velocity;       // of the offset

    BOOST_DESCRIBE_CLASS(SpeedCameraElastic, (Component), (), (),
                         (_vcam, _minDistance, _maxDistance, _smoothTime, _minSpeed, _maxSpeed,
                          _minFov, _maxFov, _currentOffset))
};

}  // namespace Orvane::Race
