#pragma once

#include "engine/animation/Sequence.h"
#include "engine/render/MeshRenderer.h"
#include "game/core/utils/SecondOrderDynamics.h"
#include "game/terms/Quality.h"

namespace Orvane::Boosters {

/// A pack that floats on its stage.
class BoosterDisplayer final : public Engine::Component {
public:
    void OnCreated() override;
    void OnFrame() override;

    /// `serieID` counts from 0.
    void SetInfo(const Engine::Share<Engine::Material>& boosterMat, int serieID);
    void UpdateBoosterMaterial(const Engine::Share<Engine::Material>& boosterMat);

    void PlayShowAnimation();
    /// It falls in from above and bounces once.
    void PlayDropAnimation();
    /// It jerks away from the finger, which touched the screen here, and settles.
    void PlayFailUpgradeAnimation(Engine::Vector2 screenPosition);
    /// It spins while the new foil climbs over the old one. The better it becomes, the longer.
    Engine::Task<> PlaySuccessUpgradeAnimation(Quality newQuality,
                                               const Engine::Share<Engine::Material>& newMaterial);
    /// Its upper strip tears off, and the bag drops out of view and is gone.
    Engine::Task<> PlayOpenAnimation();
    void ResetTransform();
    Engine::MeshRenderer& Bag() const { return *_boosterMeshRenderer; }

private:
    void TearOffStrip();
    void Float();

    Engine::Ref<Engine::MeshRenderer> _boosterMeshRenderer;
    Engine::Ref<Engine::MeshRenderer> _strip;  // the upper end of the foil
    Engine::Ref<Engine::MeshRenderer> _boosterSeriesMeshRenderer;
    float _lateralWonderingAmplitude = 0.1f;  // m
    float _lateralWonderingFrequency = 1;     // radians a second

    Engine::Vector3 _initialPosition;
    Engine::Vector3 _targetPosition;  // what it is pulled to
    Engine::Vector3 _targetRotation;  // degrees
    Utils::SecondOrderDynamics _positionDynamics{0.9f, 0.4f, 2, {}};
    Utils::SecondOrderDynamics _rotationDynamics{0.9f, 0.4f, 2, {}};
    Engine::Share<Engine::Material> _materialInstance;
    Engine::Tween _animation;  // it floats only without one

    BOOST_DESCRIBE_CLASS(BoosterDisplayer, (Component), (), (),
                         (_boosterMeshRenderer, _strip, _boosterSeriesMeshRenderer,
                          _lateralWonderingAmplitude, _lateralWonderingFrequency))
};

}  // namespace Orvane::Boosters
