#pragma once

#include "engine/animation/VirtualCamera.h"

namespace Orvane::Race {

/// Beside a camera that follows a bike: the faster it is, the wider it looks.
class SpeedLens : public Engine::Component, public Engine::ICameraExtension {
public:
    void Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                Engine::CameraShot& shot) override;

private:
    float _narrowest = 62;  // degrees, when it stands
    float _widest = 80;
    float _topSpeed = 75;  // m/s

    BOOST_DESCRIBE_CLASS(SpeedLens, (Component), (), (), (_narrowest, _widest, _topSpeed))
};

}  // namespace Orvane::Race
