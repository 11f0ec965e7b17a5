#pragma once

#include "engine/ui/RectTransform.h"
#include "game/records/onboarding/OnboardingStepAsset.h"

namespace Orvane {

/// A step of the tutorial wants the player to look at one element of the interface.
struct OnboardingHighlightRequestedEvent {
    Engine::Ref<OnboardingStepAsset> StepData;
    Engine::Ref<Engine::RectTransform> ElementToHighlight;
};

/// Highlights are seen once the text is there that explains them.
struct OnboardingHighlightToggleEvent {
    bool Toggle = false;
};

}  // namespace Orvane
