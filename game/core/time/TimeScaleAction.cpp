/*
 * Switches the engine's time scale between 1 and a raised value, and skips a request for the state
 * it is already in.
 */
#include "game/core/time/TimeScaleAction.h"

#include "engine/base/Time.h"
#include "engine/scene/Register.h"

namespace Orvane {

void TimeScaleAction::ToggleTimeScale(bool toggle) {
    if (toggle == _isToggled) return;
    _isToggled = toggle;
    Engine::Time::SetScale(toggle ? _targetTimeScale : 1);
}

void TimeScaleAction::Reset() {
    _isToggled = false;
    Engine::Time::SetScale(1);
}

REGISTER_COMPONENT(TimeScaleAction);

}  // namespace Orvane
