#pragma once

#include <string_view>

#include "engine/assets/Event.h"
#include "engine/ui/Control.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

/// A value between two limits, shown as a bar. It follows a finger that moves sideways, and a tap;
/// a finger that moves up or down scrolls the list around it. A bar that only shows something has
/// graphics that take no touches.
class Slider final : public Control,
                     public IPointerClick,
                     public IDragDirection,
                     public IDragStart,
                     public IDrag,
                     public IDragEnd {
public:
    static constexpr std::string_view Optional[] = {"Fill", "Handle"};

    Event<float> Changed;
    /// Begins where the language begins to read.
    bool FollowsReading = false;

    float Minimum() const { return _minimum; }
    float Maximum() const { return _maximum; }
    /// Keeps the value within them.
    void SetLimits(float minimum, float maximum);

    float Value() const { return _value; }
    void SetValue(float value);
    void SetSilently(float value);
    /// From 0 to 1.
    float NormalisedValue() const;
    void SetNormalisedValue(float share) { SetValue(_minimum + share * (_maximum - _minimum)); }

    void OnPointerClick(const PointerEvent& event) override { Follow(event); }
    bool TakesDrag(Vector2 way) const override;
    void OnDragStart(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent&) override { _isDragged = false; }
    void OnEnabled() override;
    void OnLate() override;

private:
    float Allowed(float value) const;
    void Follow(const PointerEvent& event);
    bool IsMirrored() const;
    void Show();

    float _minimum = 0;
    float _maximum = 1;
    float _value = 0;
    float _step = 0;           // between values that it can have; 0: all
    float _seconds = 0;        // in which a new value is reached for the eye
    Ref<RectTransform> _fill;  // reaches from the beginning to the value
    Ref<RectTransform> _handle;
    bool _isDragged = false;
    float _shown = 0;
    bool _isShownMirrored = false;

    BOOST_DESCRIBE_CLASS(Slider, (Control),
                         (Changed, FollowsReading, SetValue, SetSilently, SetNormalisedValue), (),
                         (_minimum, _maximum, _value, _step, _seconds, _fill, _handle))
};

}  // namespace Engine
