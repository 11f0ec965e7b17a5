#pragma once

#include "engine/animation/VirtualCamera.h"

namespace Orvane::Race {

/// Takes a virtual camera over the racing line, where there is no wall, and keeps it a little
/// behind whom it looks at, wherever he slides.
class OverTheRoad : public Engine::Component, public Engine::ICameraExtension {
public:
    void Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                Engine::CameraShot& shot) override;

private:
    float _height = 3.4f;  // m, over those who ride past
    float _behind = 9;     // m along the line
    float _lag = 0.3f;     // s

    Engine::Ref<Engine::Object> _followed;
    float _along = 0;  // m of the line

    BOOST_DESCRIBE_CLASS(OverTheRoad, (Component), (), (), (_height, _behind, _lag))
};

}  // namespace Orvane::Race
