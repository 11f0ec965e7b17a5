#pragma once

#include "engine/animation/VirtualCamera.h"

namespace Orvane::CustomCamera {

/// Turns and zooms as a camera operator does: the pack around the followed bike fills the picture,
/// however far away it is. The camera's object, which carries the gate, keeps still.
class TracksideLens : public Engine::Component, public Engine::ICameraExtension {
public:
    void Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                Engine::CameraShot& shot) override;

private:
    float _height = 12;    // m of the world, from the picture's top to its bottom
    float _narrowest = 4;  // degrees
    float _widest = 60;

    BOOST_DESCRIBE_CLASS(TracksideLens, (Component), (), (), (_height, _narrowest, _widest))
};

}  // namespace Orvane::CustomCamera
