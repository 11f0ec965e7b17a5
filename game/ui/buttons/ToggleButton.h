#pragma once

#include <optional>

#include "engine/assets/Event.h"
#include "engine/ui/Control.h"

namespace Orvane {

/// A tap switches it; whoever keeps it pressed switches back by letting go.
class ToggleButton final : public Engine::Control {
public:
    void OnPointerDown(const Engine::PointerEvent& event) override;
    void OnPointerUp(const Engine::PointerEvent& event) override;

private:
    float _tapThreshold = 0.25f;  // seconds that a tap may take
    Engine::Event<> _onToggle;
    std::optional<double> _pressTime;  // in game time; none while it is up

    BOOST_DESCRIBE_CLASS(ToggleButton, (Control), (), (), (_tapThreshold, _onToggle))
};

}  // namespace Orvane
