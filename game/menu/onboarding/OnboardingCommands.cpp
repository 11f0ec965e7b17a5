/*
 * Lets commands start or complete a step; the async forms do so at once, unless already cancelled,
 * and don't wait for the step.
 */
#include "game/menu/onboarding/OnboardingCommands.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(OnboardingStarter);
REGISTER_COMPONENT(OnboardingCompleter);

Engine::Task<> OnboardingStarter::ExecuteAsync(Engine::CancellationToken token, bool) {
    if (!token.IsCancelled()) StartStep();
    return {};
}

void OnboardingCompleter::Complete() {
    // The step is optional, so without one this does nothing.
    if (_step) _step->Complete();
}

Engine::Task<> OnboardingCompleter::ExecuteAsync(Engine::CancellationToken token, bool) {
    if (!token.IsCancelled()) Complete();
    return {};
}

}  // namespace Orvane
