#pragma once

#include "engine/assets/Event.h"
#include "engine/ui/Control.h"
#include "game/core/timer/CountdownTimer.h"

namespace Orvane {

/// Acts once a finger has rested on it for long enough, still down.
class HoldingButton final : public Engine::Control {
public:
    void OnPointerDown(const Engine::PointerEvent& event) override;
    void OnPointerUp(const Engine::PointerEvent& event) override;
    void OnCreated() override;
    void OnDisabled() override;

private:
    float _holdTime = 1;  // seconds
    Engine::Event<> _onHoldComplete;
    Engine::Share<Timer::CountdownTimer> _holdTimer;

    BOOST_DESCRIBE_CLASS(HoldingButton, (Control), (), (), (_holdTime, _onHoldComplete))
};

}  // namespace Orvane
