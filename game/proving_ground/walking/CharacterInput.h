#pragma once

#include <string>

#include "engine/input/Gamepad.h"
#include "engine/input/Keyboard.h"
#include "engine/ui/Button.h"
#include "game/proving_ground/controls/MobileStickUI.h"

namespace Zelvic {

/// Where somebody on foot wants to go and look: by keys and mouse, or by two sticks on a phone.
class CharacterInput : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"ParentForUI", "ParentForKeys", "MoveStick",
                                                    "ViewStick"};

    std::string HorizontalMoveAxis = "Horizontal";
    std::string VerticalMoveAxis = "Vertical";
    std::string HorizontalViewAxis = "Mouse X";
    std::string VerticalViewAxis = "Mouse Y";
    Engine::Key EnterExitKeyboardKey = Engine::Key::F;
    Engine::PadButton EnterExitGamepadKey = Engine::PadButton::North;

    Engine::Ref<Engine::Object> ParentForUI;    // seen on phones alone
    Engine::Ref<Engine::Object> ParentForKeys;  // seen elsewhere
    Engine::Ref<MobileStickUI> MoveStick;
    Engine::Ref<MobileStickUI> ViewStick;
    float MobileViewMultiplier = 10;

    Engine::Vector2 MoveInput() const { return _moveInput; }  // right and forward, -1 to 1
    Engine::Vector2 ViewInput() const { return _viewInput; }  // right and up, degrees a frame

    void EnterInCar() { OnEnterInCar.Raise(); }
    Engine::Signal<> OnEnterInCar;

    void OnEnabled() override;
    void OnStarted() override;
    void OnFrame() override;

private:
    Engine::Vector2 _moveInput;
    Engine::Vector2 _viewInput;
    std::int64_t _enabledFrame = -1;  // the key that got him out doesn't get him in again

    BOOST_DESCRIBE_CLASS(CharacterInput, (Component),
                         (HorizontalMoveAxis, VerticalMoveAxis, HorizontalViewAxis,
                          VerticalViewAxis, EnterExitKeyboardKey, EnterExitGamepadKey, ParentForUI,
                          ParentForKeys, MoveStick, ViewStick, MobileViewMultiplier, EnterInCar),
                         (), ())
};

}  // namespace Zelvic
