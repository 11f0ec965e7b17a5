#include "engine/ui/Control.h"

#include <cmath>

#include "engine/base/Time.h"
#include "engine/ui/ElementTree.h"
#include "engine/ui/PointerEvents.h"

namespace Engine {
namespace {

constexpr float SettlingTime = 0.045f;  // seconds in which two thirds of the way are done

float Approach(float from, float to) {
    if (std::abs(to - from) < 0.004f) return to;
    return to + (from - to) * std::exp(-Time::UnscaledFrameTime() / SettlingTime);
}

}  // namespace

void Control::OnPointerDown(const PointerEvent& event) {
    if (IsInteractable) _finger = event.PointerId;
}

void Control::OnPointerUp(const PointerEvent&) {
    _finger = -1;
}

bool Control::IsHeld() const {
    // A finger that scrolls the list around it no longer means this.
    return _finger >= 0 && IsInteractable && !PointerEvents::IsDraggingOther(_finger, GetObject());
}

void Control::OnEnabled() {
    _finger = -1;
    _press = 0;
    _lock = IsInteractable ? 0 : 1;
    ElementTree::PartsChanged();
}

void Control::OnLate() {
    _press = Approach(_press, IsHeld() ? 1 : 0);
    _lock = Approach(_lock, IsInteractable ? 0 : 1);
}

void Control::OnDisabled() {
    ElementTree::PartsChanged();
}

}  // namespace Engine
