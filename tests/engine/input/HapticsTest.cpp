/*
 * Counts the shakes that Haptics sends to a virtual gamepad. SDL calls the pad's Rumble function,
 * which finds its way back to the fixture through the user data and raises a counter there. The
 * player's setting lives in the shared Device, so it is reset after the test.
 */
#include "engine/input/Haptics.h"

#include <SDL.h>

#include "engine/device/Device.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

/// With a gamepad that notes how it is shaken.
class HapticsTest : public EngineTest {
protected:
    HapticsTest() {
        SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER);
        SDL_VirtualJoystickDesc pad{};
        pad.version = SDL_VIRTUAL_JOYSTICK_DESC_VERSION;
        pad.type = SDL_JOYSTICK_TYPE_GAMECONTROLLER;
        pad.naxes = SDL_CONTROLLER_AXIS_MAX;
        pad.nbuttons = SDL_CONTROLLER_BUTTON_MAX;
        pad.userdata = this;
        // SDL takes a plain function pointer, so the lambda can't capture anything and gets the
        // fixture as its first argument. A call with both strengths at zero stops the motors and
        // is not counted.
        pad.Rumble = [](void* test, Uint16 dull, Uint16 sharp) {
            if (dull + sharp > 0) ++static_cast<HapticsTest*>(test)->_pulses;
            return 0;
        };
        _number = SDL_JoystickAttachVirtualEx(&pad);
        _pad = SDL_GameControllerOpen(_number);
    }
    ~HapticsTest() override {
        // Taken down in the reverse order of the setup: the controller is closed before its device
        // vanishes, and the subsystem goes last.
        SDL_GameControllerClose(_pad);
        SDL_JoystickDetachVirtual(_number);
        SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
        Device::Current() = {};
    }

    int _pulses = 0;
    int _number = -1;
    SDL_GameController* _pad = nullptr;
};

TEST_F(HapticsTest, AGamepadIsShakenUnlessThePlayerWantsNoVibration) {
    ASSERT_TRUE(_pad) << SDL_GetError();
    Haptics::Play(HapticPreset::HeavyImpact);
    // Vibration is off until the player's setting turns it on.
    EXPECT_EQ(_pulses, 0);
    Device::Current().AreHapticsOn = true;
    Haptics::Play(HapticPreset::HeavyImpact);
    EXPECT_EQ(_pulses, 1);
    Haptics::Play(HapticPreset::Success);
    // Success consists of two pulses spread over time, so the loop has to run before the count
    // goes from 1 to 3.
    FrameLoop::RunFor(1);
    EXPECT_EQ(_pulses, 3);
}

}  // namespace
}  // namespace Engine
