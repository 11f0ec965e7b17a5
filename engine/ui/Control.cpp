#include "engine/ui/Control.h"

#include "engine/ui/ElementTree.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/Settle.h"

namespace Engine {
namespace {

constexpr float SettlingTime = 0.045f;  // seconds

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

// Every control gives way under a finger.
void Control::OnLate() {
    _press = Settle(_press, IsHeld() ? 1 : 0, SettlingTime);
    _lock = Settle(_lock, IsInteractable ? 0 : 1, SettlingTime);
}

void Control::OnDisabled() {
    ElementTree::PartsChanged();
}

}  // namespace Engine
