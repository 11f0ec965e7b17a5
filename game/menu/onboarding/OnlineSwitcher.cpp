/*
 * Lets the onboarding be completed through a component's method, by handing the call on to
 * OnboardingUtils.
 */
#include "game/menu/onboarding/OnlineSwitcher.h"

#include "engine/scene/Register.h"
#include "game/menu/onboarding/CompleteOnboarding.h"

namespace Orvane {

REGISTER_COMPONENT(OnlineSwitcher);

void OnlineSwitcher::CompleteOnboarding() {
    OnboardingUtils::CompleteOnboarding();
}

}  // namespace Orvane
