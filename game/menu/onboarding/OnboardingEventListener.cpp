/*
 * Passes the start and completion of a step on to its own events; without a step it subscribes to
 * nothing.
 */
#include "game/menu/onboarding/OnboardingEventListener.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(OnboardingEventListener);

void OnboardingEventListener::OnCreated() {
    if (!_stepData) return;
    _stepData->OnStart.Add(*this, [this] { OnStepStarted.Raise(); });
    _stepData->OnComplete.Add(*this, [this] { OnStepCompleted.Raise(); });
}

}  // namespace Orvane
