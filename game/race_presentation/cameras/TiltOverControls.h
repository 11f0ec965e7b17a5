#pragma once

#include "engine/animation/VirtualCamera.h"

namespace Orvane::Race {

/// Beside a camera that looks along a bike: the controls cover the lowest part of its picture, so
/// it shows less of the sky, and the bike stands above them. The order of the race covers the left,
/// so it turns after a rider who leans.
class TiltOverControls : public Engine::Component, public Engine::ICameraExtension {
public:
    void Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                Engine::CameraShot& shot) override;

private:
    float _angle = 10;           // degrees
    float _shareOfTurn = 0.85f;  // of what it would take to have his middle in that of the picture

    BOOST_DESCRIBE_CLASS(TiltOverControls, (Component), (), (), (_angle, _shareOfTurn))
};

}  // namespace Orvane::Race
