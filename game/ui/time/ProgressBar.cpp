/*
 * Moves a slider along with its countdown at each update.
 */
#include "game/ui/time/ProgressBar.h"

#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(ProgressBar);

}  // namespace

void ProgressBar::OnCreated() {
    if (!Slider) Slider = GetObject().Get<Engine::Slider>();
}

void ProgressBar::OnUpdate() {
    const float left = _boundedTimer->Progress();
    // At a Progress of 0.25 the slider gets 0.75, or 0.25 with From1To0.
    if (Slider) Slider->SetValue(From1To0 ? left : 1 - left);
}

}  // namespace Orvane
