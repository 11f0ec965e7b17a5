#pragma once

#include "engine/animation/VirtualCamera.h"

namespace Orvane::Race {

/// On a camera that follows a bike: it rises over others that come up behind, and still looks at
/// its own. In the pits it comes nearer: the garages' walls would stand in its way.
class KeepsDistance : public Engine::Component, public Engine::ICameraExtension {
public:
    void Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                Engine::CameraShot& shot) override;

private:
    float _distance = 2.2f;      // m along the ground, within which another bike is too close
    float _highest = 0.7f;       // m above its usual place
    float _nearerInPits = 1.8f;  // m
    float _speed = 2;            // m/s

    float _height = 0;
    float _nearer = 0;

    BOOST_DESCRIBE_CLASS(KeepsDistance, (Component), (), (),
                         (_distance, _highest, _nearerInPits, _speed))
};

}  // namespace Orvane::Race
