/*
 * Gathers once a frame where the walker wants to go and look, from sticks or named axes, and
 * raises the signal for getting into a car. OnStarted shows the controls that suit the device, but
 * OnFrame goes by the sticks themselves, so axes still count when no stick is in use.
 */
#include "game/proving_ground/walking/CharacterInput.h"

#include "engine/base/Time.h"
#include "engine/device/Device.h"
#include "engine/input/NamedControls.h"
#include "engine/input/Touches.h"
#include "engine/scene/Register.h"

namespace Zelvic {

REGISTER_COMPONENT(CharacterInput);

using Engine::NamedControls;

void CharacterInput::OnEnabled() {
    Component::OnEnabled();
    _enabledFrame = Engine::Time::FrameNumber();
}

void CharacterInput::OnStarted() {
    const bool isMobile = Engine::Device::Current().IsMobile;
    if (ParentForUI) ParentForUI->SetActive(isMobile);
    if (ParentForKeys) ParentForKeys->SetActive(!isMobile);
}

void CharacterInput::OnFrame() {
    const bool isMoving = MoveStick && MoveStick->IsPressed();
    _moveInput = isMoving ? MoveStick->InputValue()
                          : Engine::Vector2{NamedControls::Axis(HorizontalMoveAxis),
                                            NamedControls::Axis(VerticalMoveAxis)};
    // A finger is a mouse too.
    const bool isTouched = !Engine::Touches::All().empty();
    // A finger anywhere, even on the move stick, selects the view stick's value, so that its mouse
    // movement doesn't turn the view.
    const bool isLooking = ViewStick && (ViewStick->IsPressed() || isTouched);
    _viewInput = isLooking ? ViewStick->InputValue() * MobileViewMultiplier
                           : Engine::Vector2{NamedControls::Axis(HorizontalViewAxis),
                                             NamedControls::Axis(VerticalViewAxis)};
    // Only the frame of enabling is left out.
    const bool isNew = _enabledFrame == Engine::Time::FrameNumber();
    if (!isNew && (Engine::Keyboard::WentDown(EnterExitKeyboardKey) ||
                   Engine::Gamepad::WentDown(EnterExitGamepadKey)))
        EnterInCar();
}

}  // namespace Zelvic
