/*
 * Starts the steps of a list in turn. When a followed step ends, the list is searched from the
 * front for a step that is neither completed nor held back by its conditions. A step added later
 * is followed in the same way and sets off the same search at once.
 */
#include "game/menu/onboarding/OnboardingSequencer.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane {

REGISTER_COMPONENT(OnboardingSequencer);

void OnboardingSequencer::OnCreated() {
    for (const Engine::Ref<OnboardingStepAsset>& step : _steps)
        Follow(*step);
}

void OnboardingSequencer::Follow(OnboardingStepAsset& step) {
    step.AfterComplete.Add(*this, &OnboardingSequencer::TryExecuteNextStep);
}

void OnboardingSequencer::TryExecuteNextStep() {
    // With A completed, B still lacking a condition and C ready, C starts. B is looked at again at
    // the next search.
    for (const Engine::Ref<OnboardingStepAsset>& step : _steps) {
        if (OnboardingUtils::IsStepCompleted(*step) || !step->AllConditionsMet()) continue;
        return step->RequestStart();
    }
}

void OnboardingSequencer::AddStep(Engine::Ref<OnboardingStepAsset> step) {
    _steps.push_back(step);
    Engine::Log::Info("<color=#D4BBE8>[ONBOARDING] Step added to sequencer: " + step->StepKey() +
                      "</color>");
    Follow(*step);
    TryExecuteNextStep();
}

void OnboardingSequencer::CompleteAll() {
    OnboardingUtils::CompleteSteps(_steps);
}

void OnboardingSequencer::OnFocusChanged(bool hasFocus) {
    for (const Engine::Ref<OnboardingStepAsset>& step : _steps)
        step->TogglePause(!hasFocus);
}

}  // namespace Orvane
