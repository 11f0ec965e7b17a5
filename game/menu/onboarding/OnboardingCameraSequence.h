#pragma once

#include "engine/animation/VirtualCamera.h"
#include "game/records/onboarding/OnboardingStepAsset.h"

namespace Orvane {

/// Looks through a camera of its own for as long as a step of the tutorial lasts.
class OnboardingCameraSequence final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"StepData"};  // of a template

    void OnCreated() override;

private:
    void Activate();
    void Deactivate();

    Engine::Ref<OnboardingStepAsset> _stepData;
    Engine::Ref<Engine::VirtualCamera> _camera;

    BOOST_DESCRIBE_CLASS(OnboardingCameraSequence, (Component), (), (), (_stepData, _camera))
};

}  // namespace Orvane
