/*
 * Raises its event at the press and, after a long hold, once more at the release, which undoes the
 * first switch.
 */
#include "game/ui/buttons/ToggleButton.h"

#include "engine/base/Time.h"
#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(ToggleButton);

}  // namespace

void ToggleButton::OnPointerDown(const Engine::PointerEvent& event) {
    Control::OnPointerDown(event);
    if (!IsInteractable) return;
    _pressTime = Engine::Time::GameTime();
    _onToggle.Raise();
}

void ToggleButton::OnPointerUp(const Engine::PointerEvent& event) {
    Control::OnPointerUp(event);
    // A press that was refused leaves no time behind, so its release doesn't switch either.
    if (!_pressTime) return;
    const auto held = static_cast<float>(Engine::Time::GameTime() - *_pressTime);
    _pressTime.reset();
    // With 0.25, a hold of 0.1 s raises the event once in all, one of 0.6 s twice.
    if (held > _tapThreshold) _onToggle.Raise();
}

}  // namespace Orvane
