#pragma once

#include "engine/animation/VirtualCamera.h"

namespace Orvane::CustomCamera {

/// Zooms as a camera operator does: the pack around the followed bike fills the picture, however
/// far away it is.
class TracksideLens : public Engine::Component, public Engine::ICameraExtension {
public:
    float Narrowest = 8;  // degrees

    void Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                Engine::CameraShot& shot) override;

private:
    float _height = 18;  // m of the world, from the picture's top to its bottom
    float _widest = 60;  // degrees

    BOOST_DESCRIBE_CLASS(TracksideLens, (Component), (Narrowest), (), (_height, _widest))
};

}  // namespace Orvane::CustomCamera
