/*
 * Plugs a virtual gamepad into SDL and follows its input through window events to the named
 * controls. The tests change the pad's state on the SDL side, and Hear then carries the resulting
 * events into the engine and runs a frame. Without that call a change of stick or button stays
 * unnoticed.
 */
#include "engine/input/Gamepad.h"

#include <SDL.h>

#include "engine/input/NamedControls.h"
#include "engine/input/Window.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

/// With a gamepad that exists only for the system's own library.
class GamepadTest : public EngineTest {
protected:
    void SetUp() override {
        SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER);
        // The subsystem has to run before a device can be attached. The fixture opens the joystick
        // for itself, because the setters for virtual axes and buttons need a handle.
        _place = SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER,
                                           SDL_CONTROLLER_AXIS_MAX, SDL_CONTROLLER_BUTTON_MAX, 0);
        ASSERT_GE(_place, 0) << SDL_GetError();
        Hear();  // plugged in
        _stick = SDL_JoystickOpen(_place);
    }
    void TearDown() override {
        SDL_JoystickClose(_stick);
        SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
    }

    // Empties SDL's queue into the engine, then runs a frame, since controls take on their new
    // state with the frame.
    void Hear() {
        SDL_Event event;
        while (SDL_PollEvent(&event))
            Window::Events().Raise(event);
        Frame();
    }

    int _place = -1;
    SDL_Joystick* _stick = nullptr;
};

TEST_F(GamepadTest, MovesNamedControlsUntilItIsUnplugged) {
    NamedControls::Bind({{.Name = "Trial steer", .Up = {Key::D}, .PadUp = {PadAxis::LeftX}},
                         {.Name = "Trial climb", .PadUp = {PadAxis::LeftY}},
                         {.Name = "Trial horn", .PadButtons = {PadButton::North}}});
    SDL_JoystickSetVirtualAxis(_stick, SDL_CONTROLLER_AXIS_LEFTX, SDL_JOYSTICK_AXIS_MAX);
    // About 2 percent of the full way, which falls into the dead zone and counts as nothing.
    SDL_JoystickSetVirtualAxis(_stick, SDL_CONTROLLER_AXIS_LEFTY, SDL_JOYSTICK_AXIS_MIN / 50);
    SDL_JoystickSetVirtualButton(_stick, SDL_CONTROLLER_BUTTON_Y, SDL_PRESSED);
    Hear();
    EXPECT_EQ(NamedControls::Axis("Trial steer"), 1);
    EXPECT_EQ(NamedControls::Axis("Trial climb"), 0) << "too little to be meant";
    EXPECT_TRUE(NamedControls::WentDown("Trial horn"));

    Keyboard::Press(Key::D);
    Frame();
    // Key and stick each ask for 1, and the sum is limited to 1. The horn is held on, but went
    // down only in the frame before.
    EXPECT_EQ(NamedControls::Axis("Trial steer"), 1) << "both ask for the same";
    EXPECT_FALSE(NamedControls::WentDown("Trial horn"));
    EXPECT_TRUE(NamedControls::IsHeld("Trial horn"));

    // With the key released, only the pad could still hold the controls. It is pulled out with
    // stick and button pressed, and both must fall back without a release from the player.
    Keyboard::ReleaseAll();
    SDL_JoystickDetachVirtual(_place);
    Hear();
    EXPECT_EQ(NamedControls::Axis("Trial steer"), 0);
    EXPECT_FALSE(NamedControls::IsHeld("Trial horn"));
}

}  // namespace
}  // namespace Engine
