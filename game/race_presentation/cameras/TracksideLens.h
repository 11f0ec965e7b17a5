#pragma once

#include "engine/animation/VirtualCamera.h"

namespace Orvane::CustomCamera {

/// Turns and zooms as a camera operator does: whom it follows is equally large in the picture,
/// however far away he is. The camera's object, which carries the gate, keeps still.
class TracksideLens : public Engine::Component, public Engine::ICameraExtension {
public:
    void Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                Engine::CameraShot& shot) override;

private:
    float _height = 9;     // m of the world, from the picture's top to its bottom
    float _rise = 0.1f;    // share of it by which he is below the middle, so that others fit above
    float _narrowest = 4;  // degrees
    float _widest = 60;

    BOOST_DESCRIBE_CLASS(TracksideLens, (Component), (), (), (_height, _rise, _narrowest, _widest))
};

}  // namespace Orvane::CustomCamera
