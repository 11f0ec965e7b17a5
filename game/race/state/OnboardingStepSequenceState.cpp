/*
 * Completes when its step does, or right at its start if there is no step or the player has done
 * it before.
 */
#include "game/race/state/OnboardingStepSequenceState.h"

#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane::Race {

OnboardingStepSequenceState::OnboardingStepSequenceState(Engine::Ref<OnboardingStepAsset> step)
    : _stepData(std::move(step)) {
    if (_stepData) _stepData->OnComplete.Add(*this, &State::Complete);
}

void OnboardingStepSequenceState::OnStateStarted() {
    State::OnStateStarted();
    if (!_stepData || OnboardingUtils::IsStepCompleted(*_stepData)) Complete();
}

// Undoes the constructor's Add, so that the step no longer calls a state that is torn down.
void OnboardingStepSequenceState::Teardown() {
    if (_stepData) _stepData->OnComplete.Remove(*this, &State::Complete);
}

}  // namespace Orvane::Race
