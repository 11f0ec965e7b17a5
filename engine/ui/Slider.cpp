/*
 * Keeps a value within its limits and steps, and shows it by the anchors of a fill and a handle.
 * Taps and sideways drags go through Follow, which sets the value and shows it at once; changes
 * from elsewhere are caught up with by _shown in OnLate.
 */
#include "engine/ui/Slider.h"

#include <algorithm>
#include <cmath>

#include "engine/assets/Localisation.h"
#include "engine/scene/Register.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Settle.h"

namespace Engine {

float Slider::Allowed(float value) const {
    if (std::isnan(value)) return _minimum;
    // With limits 0 and 10 and a step of 4, a 10 rounds to 12, so the clamp has to come last. It
    // sorts the limits because they may be given in reverse.
    if (_step > 0) value = _minimum + std::round((value - _minimum) / _step) * _step;
    return std::clamp(value, std::min(_minimum, _maximum), std::max(_minimum, _maximum));
}

void Slider::SetLimits(float minimum, float maximum) {
    _minimum = minimum;
    _maximum = maximum;
    SetValue(_value);
}

void Slider::SetValue(float value) {
    const float before = _value;
    SetSilently(value);
    // Compared after rounding, so a finger that moves within one step raises nothing.
    if (_value != before) Changed.Raise(_value);
}

void Slider::SetSilently(float value) {
    _value = Allowed(value);
}

float Slider::NormalisedValue() const {
    return _maximum == _minimum ? 0 : (_value - _minimum) / (_maximum - _minimum);
}

bool Slider::TakesDrag(Vector2 way) const {
    return std::abs(way.X) > std::abs(way.Y);
}

// Without a list around it, it is told of the others, too.
void Slider::OnDragStart(const PointerEvent& event) {
    // Decided once for the whole drag: a finger that turns upwards later still moves the value.
    _isDragged = TakesDrag(event.Position - event.PressPosition);
}

void Slider::OnDrag(const PointerEvent& event) {
    if (_isDragged) Follow(event);
}

void Slider::Follow(const PointerEvent& event) {
    if (!IsInteractable) return;
    // The handle's middle moves between the middles of its end places.
    const auto& rect = *GetObject().Get<RectTransform>();
    const float margin = _handle ? _handle->Size().X / 2 : 0;
    const Rect track = rect.Rect();
    const float room = track.Size().X - 2 * margin;
    if (room <= 0) return;
    // On a track of 200 with a handle of 20, a touch at 55 gives (55 - 10) / 180 = 0.25.
    const float place = Canvas::ToLocal(rect, event.Position).X - track.Min.X - margin;
    const float share = std::clamp(place / room, 0.0f, 1.0f);
    SetNormalisedValue(IsMirrored() ? 1 - share : share);
    _shown = NormalisedValue();
    Show();
}

void Slider::OnEnabled() {
    Control::OnEnabled();
    // The value may have been filled in without SetValue, so it is fitted here, without raising
    // Changed.
    _value = Allowed(_value);
    _shown = NormalisedValue();
    Show();
}

void Slider::OnLate() {
    Control::OnLate();
    const float share = NormalisedValue();
    if (share == _shown && IsMirrored() == _isShownMirrored) return;
    // Settle does about two thirds of the way in its time; three such times, _seconds in all, do
    // 95%.
    _shown = _seconds > 0 ? Settle(_shown, share, _seconds / 3) : share;
    Show();
}

bool Slider::IsMirrored() const {
    return FollowsReading && Localisation::ReadsFromTheRight();
}

void Slider::Show() {
    _isShownMirrored = IsMirrored();
    const float place = _isShownMirrored ? 1 - _shown : _shown;
    if (_fill)
        _fill->SetAnchors({_isShownMirrored ? place : 0, _fill->AnchorMin().Y},
                          {_isShownMirrored ? 1 : place, _fill->AnchorMax().Y});
    if (!_handle) return;
    _handle->SetAnchors({place, 0.5f}, {place, 0.5f});
    // The pivot moves with the anchor, so the handle touches the track's ends without leaving it,
    // and its middle lies where Follow reckons it.
    _handle->SetPivot({place, 0.5f});
    _handle->SetAnchoredPosition({});
}

namespace {

REGISTER_COMPONENT(Slider);

}  // namespace

}  // namespace Engine
