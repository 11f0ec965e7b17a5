/*
 * Tests once, as the component starts, and completes the second list in one call if the first is
 * done.
 */
#include "game/menu/onboarding/OnboardingAutoCompleter.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane {

REGISTER_COMPONENT(OnboardingAutoCompleter);

void OnboardingAutoCompleter::OnStarted() {
    const auto isCompleted = [](const auto& step) {
        return OnboardingUtils::IsStepCompleted(*step);
    };
    // An empty list passes too.
    if (std::ranges::all_of(_onboardingStepsToCheck, isCompleted))
        OnboardingUtils::CompleteSteps(_onboardingStepsToComplete);
}

}  // namespace Orvane
