/*
 * Keeps a two-state control and its picture in step: SetOn changes the state and reports it, while
 * OnLate moves the shown value towards it frame by frame and Show draws that value.
 */
#include "engine/ui/Toggle.h"

#include "engine/scene/Register.h"
#include "engine/ui/Settle.h"

namespace Engine {

void Toggle::SetOn(bool isOn) {
    if (isOn == _isOn) return;
    _isOn = isOn;
    if (isOn && _isChoice && GetObject().Parent()) {
        // A copy that shares ownership, so that listeners to a sibling's Changed may alter the
        // children during the loop.
        const std::vector<Share<Object>> siblings = GetObject().Parent()->Children();
        for (const Share<Object>& sibling : siblings) {
            auto* other = sibling->Get<Toggle>();
            if (other && other != this && other->_isChoice) other->SetOn(false);
        }
    }
    Changed.Raise(isOn);
}

void Toggle::OnPointerClick(const PointerEvent&) {
    if (IsInteractable) SetOn(_isChoice || !_isOn);
}

void Toggle::OnEnabled() {
    Control::OnEnabled();
    _shown = _isOn ? 1 : 0;
    Show();
}

void Toggle::OnLate() {
    Control::OnLate();
    const float next = Settle(_shown, _isOn ? 1 : 0, 0.05f);
    if (next == _shown) return;
    _shown = next;
    Show();
}

void Toggle::Show() {
    if (_mark) _mark->Opacity = _shown;
    if (!_knob) return;
    const float y = _knob->AnchorMin().Y;
    const Vector2 distance = _knob->AnchoredPosition();
    _knob->SetAnchors({_shown, y}, {_shown, y});
    _knob->SetPivot({_shown, _knob->Pivot().Y});
    // With a margin of 4 the knob stands 4 right of the left end at 0, centred at 0.5 and 4 left
    // of the right end at 1.
    _knob->SetAnchoredPosition({(1 - 2 * _shown) * _margin, distance.Y});
}

namespace {

REGISTER_COMPONENT(Toggle);

}  // namespace

}  // namespace Engine
