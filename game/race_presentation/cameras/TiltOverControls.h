#pragma once

#include "engine/animation/VirtualCamera.h"

namespace Orvane::Race {

/// Beside a camera that looks straight ahead: the controls cover the lowest part of its picture, so
/// it shows less of the sky, and the bike stands above them.
class TiltOverControls : public Engine::Component, public Engine::ICameraExtension {
public:
    void Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                Engine::CameraShot& shot) override;

private:
    float _angle = 10;  // degrees

    BOOST_DESCRIBE_CLASS(TiltOverControls, (Component), (), (), (_angle))
};

}  // namespace Orvane::Race
