#pragma once

#include "engine/scene/Component.h"
#include "game/records/onboarding/OnboardingStepAsset.h"

namespace Orvane {

/// Leaves out steps of the tutorial: once the others are completed, these are too.
class OnboardingAutoCompleter final : public Engine::Component {
public:
    void OnStarted() override;

private:
    std::vector<Engine::Ref<OnboardingStepAsset>> _onboardingStepsToCheck;
    std::vector<Engine::Ref<OnboardingStepAsset>> _onboardingStepsToComplete;

    BOOST_DESCRIBE_CLASS(OnboardingAutoCompleter, (Component), (), (),
                         (_onboardingStepsToCheck, _onboardingStepsToComplete))
};

}  // namespace Orvane
