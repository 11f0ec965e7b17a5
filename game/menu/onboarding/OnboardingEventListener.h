#pragma once

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"
#include "game/records/onboarding/OnboardingStepAsset.h"

namespace Orvane {

/// Makes the calls of a scene file when a step of the tutorial starts and when it ends.
class OnboardingEventListener final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"StepData"};  // of a template

    void OnCreated() override;

    Engine::Event<> OnStepStarted;
    Engine::Event<> OnStepCompleted;

private:
    Engine::Ref<OnboardingStepAsset> _stepData;

    BOOST_DESCRIBE_CLASS(OnboardingEventListener, (Component), (OnStepStarted, OnStepCompleted), (),
                         (_stepData))
};

}  // namespace Orvane
