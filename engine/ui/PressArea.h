#pragma once

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerEvent.h"

namespace Engine {

/// Tells when a finger is put down on its object, and when that finger leaves the screen.
class PressArea final : public Component, public IPointerDown, public IPointerUp {
public:
    Event<> Pressed;
    Event<> Released;

    void OnPointerDown(const PointerEvent&) override { Pressed.Raise(); }
    void OnPointerUp(const PointerEvent&) override { Released.Raise(); }

private:
    BOOST_DESCRIBE_CLASS(PressArea, (Component), (Pressed, Released), (), ())
};

}  // namespace Engine
