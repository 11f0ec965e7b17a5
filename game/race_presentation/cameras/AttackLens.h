#pragma once

#include "engine/animation/VirtualCamera.h"

namespace Orvane::Race {

/// Below an AttackView, on a camera that follows a bike: an attack widens the lens, and the bike
/// pulls away from it.
class AttackLens : public Engine::Component, public Engine::ICameraExtension {
public:
    void Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                Engine::CameraShot& shot) override;

private:
    float _widerBy = 7;         // degrees
    float _fallsBackBy = 0.4f;  // m

    BOOST_DESCRIBE_CLASS(AttackLens, (Component), (), (), (_widerBy, _fallsBackBy))
};

}  // namespace Orvane::Race
