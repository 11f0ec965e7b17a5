#pragma once

#include "engine/ui/Button.h"
#include "game/ui/toggles/BetterToggle.h"

namespace Orvane {

/// A toggle that follows the taps of the button on its object.
class ButtonToggle final : public BetterToggle {
public:
    void OnPointerDown(const Engine::PointerEvent&) override {}
    void OnPointerUp(const Engine::PointerEvent&) override {}
    void OnCreated() override;

private:
    Engine::Ref<Engine::Button> _button;

    BOOST_DESCRIBE_CLASS(ButtonToggle, (BetterToggle), (), (), ())
};

}  // namespace Orvane
