/*
 * Fades a rider's warning in once and leaves it there until End fades it out; no timer is
 * involved.
 */
#include "game/race_presentation/hud/RaceTireLowWarning.h"

#include <utility>

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceTireLowWarning);

namespace {

constexpr float TyreWarningFade = 0.25f;  // s

}  // namespace

void RaceTireLowWarning::ToggleWarning(const PilotData& pilot) {
    if (std::exchange(_triggered, true)) return;
    _localizedText->AddOrUpdateVariable("pilot", pilot.FirstName);
    Engine::Tweens::FadeTo(_canvasGroup->GetObject(), 1, TyreWarningFade);
}

void RaceTireLowWarning::End() {
    // Set here too, or a warning that comes after the end would fade in and stay.
    _triggered = true;
    Engine::Tweens::FadeTo(_canvasGroup->GetObject(), 0, TyreWarningFade);
}

}  // namespace Orvane::Race::UI
