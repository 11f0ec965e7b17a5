#pragma once

#include "engine/assets/Event.h"
#include "engine/ui/Control.h"
#include "engine/ui/PointerEvent.h"

namespace Engine {

/// Something to tap.
class Button : public Control, public IPointerClick {
public:
    Event<> Clicked;

    /// As if it had been tapped, whether or not it is interactable.
    void Click() { Clicked.Raise(); }
    void OnPointerClick(const PointerEvent& event) override;

private:
    BOOST_DESCRIBE_CLASS(Button, (Control), (Clicked, Click), (), ())
};

}  // namespace Engine
