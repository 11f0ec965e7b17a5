#include "game/race_presentation/hud/RaceTireLowWarning.h"

#include <utility>

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceTireLowWarning);

void RaceTireLowWarning::ToggleWarning(const PilotData& pilot) {
    if (std::exchange(_triggered, true)) return;
    _localizedText->AddOrUpdateVariable("pilot", pilot.FirstName);
    constexpr float Seconds = 0.25f;
    Engine::Tweens::FadeTo(_canvasGroup->GetObject(), 1, Seconds);
}

}  // namespace Orvane::Race::UI
