#pragma once

#include "engine/scene/Object.h"
#include "engine/ui/PointerEvent.h"

namespace Engine {

/// What buttons, toggles, sliders and fields have in common: it can be locked, and it shows that
/// and a finger on it. Both are looks only: size, place and opacity of its objects stay their
/// authors' own.
class Control : public Component, public IPointerDown, public IPointerUp {
public:
    bool IsInteractable = true;
    /// How large it is under a finger, as a share of its own size.
    float PressedScale = 0.95f;
    /// How much of it is seen while it is locked. Below 1 its plain areas are also grey.
    float LockedOpacity = 0.4f;

    virtual void SetInteractable(bool isInteractable) { IsInteractable = isInteractable; }

    float ShownScale() const { return 1 + (PressedScale - 1) * _press; }
    float ShownOpacity() const { return 1 + (LockedOpacity - 1) * _lock; }
    float ShownGreyness() const { return LockedOpacity < 1 ? _lock : 0; }

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnEnabled() override;
    void OnLate() override;
    void OnDisabled() override;

private:
    bool IsHeld() const;

    int _finger = -1;  // on it, if any
    float _press = 0;  // 0 to 1, follows the finger
    float _lock = 0;

    BOOST_DESCRIBE_CLASS(Control, (Component),
                         (IsInteractable, PressedScale, LockedOpacity, SetInteractable), (), ())
};

}  // namespace Engine
