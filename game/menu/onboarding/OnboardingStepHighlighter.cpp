/*
 * Waits from the start of a step until its element can be found, then asks for the highlight once
 * per start. The search runs every frame, and the step's end stops it even if nothing was found.
 */
#include "game/menu/onboarding/OnboardingStepHighlighter.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/menu/onboarding/FindElement.h"
#include "game/menu/onboarding/OnboardingHighlightEvents.h"

namespace Orvane {

REGISTER_COMPONENT(OnboardingStepHighlighter);

void OnboardingStepHighlighter::OnCreated() {
    _step->OnStart.Add(*this, [this] { _isLooking = true; });
    _step->OnComplete.Add(*this, [this] { _isLooking = false; });
}

void OnboardingStepHighlighter::OnFrame() {
    if (!_isLooking) return;
    Engine::RectTransform* const element = FindElement(_elementToHighlight);
    if (!element) return;
    _isLooking = false;
    EventBus<OnboardingHighlightRequestedEvent>::Raise({_step, element});
}

}  // namespace Orvane
