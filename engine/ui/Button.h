#pragma once

#include "engine/assets/Event.h"
#include "engine/ui/Control.h"
#include "engine/ui/FirstSight.h"
#include "engine/ui/PointerEvent.h"

namespace Engine {

/// Something to tap.
class Button : public Control, public IPointerClick {
public:
    Event<> Clicked;
    /// For what costs or starts something, or leaves a page that is to be read: it looks as always,
    /// but hears no finger until it has been seen for half a second.
    bool RestsAtFirst = false;

    /// As if it had been tapped, whether or not it is interactable.
    void Click() { Clicked.Raise(); }
    /// From now on it does something else, which has to be seen first, too.
    void RestAgain() { _firstSight.Forget(); }
    /// Whether a finger that came down at this time, by real time, could have meant it.
    bool HearsPress(double time) const { return !RestsAtFirst || _firstSight.WasOver(time); }

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerClick(const PointerEvent& event) override;
    void OnEnabled() override;
    void OnLate() override;

private:
    FirstSight _firstSight;

    BOOST_DESCRIBE_CLASS(Button, (Control), (Clicked, RestsAtFirst, Click), (), ())
};

}  // namespace Engine
