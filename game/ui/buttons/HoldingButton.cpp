/*
 * Starts a timer when the button is pressed and raises its event when the timer stops by running
 * out. Releasing or disabling the button stops the timer early.
 */
#include "game/ui/buttons/HoldingButton.h"

#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(HoldingButton);

}  // namespace

void HoldingButton::OnCreated() {
    _holdTimer = Engine::MakeShare<Timer::CountdownTimer>(*this, _holdTime);
    _holdTimer->OnTimerStop.Add(*this, [this] { _onHoldComplete.Raise(); });
}

void HoldingButton::OnPointerDown(const Engine::PointerEvent& event) {
    Control::OnPointerDown(event);
    // Another press while the timer runs does not start the wait again.
    if (IsInteractable && !_holdTimer->IsRunning()) _holdTimer->Start();
}

void HoldingButton::OnPointerUp(const Engine::PointerEvent& event) {
    Control::OnPointerUp(event);
    _holdTimer->Stop(false);
}

void HoldingButton::OnDisabled() {
    Control::OnDisabled();
    _holdTimer->Stop(false);  // it no longer hears of the release
}

}  // namespace Orvane
