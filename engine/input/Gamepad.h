#pragma once

#include <boost/describe/enum.hpp>

namespace Engine {

/// By where they lie. Many games count them from 0: North is button 3.
enum class PadButton {
    South,
    East,
    West,
    North,
    Back,
    Start,
    LeftStick,
    RightStick,
    LeftShoulder,
    RightShoulder,
    Up,
    Down,
    Left,
    Right
};
BOOST_DESCRIBE_ENUM(PadButton, South, East, West, North, Back, Start, LeftStick, RightStick,
                    LeftShoulder, RightShoulder, Up, Down, Left, Right)

/// What goes further the more it is pressed, and the direction pad as a stick.
enum class PadAxis { LeftX, LeftY, RightX, RightY, LeftTrigger, RightTrigger, DpadX, DpadY };
BOOST_DESCRIBE_ENUM(PadAxis, LeftX, LeftY, RightX, RightY, LeftTrigger, RightTrigger, DpadX, DpadY)

/// All gamepads that are plugged in act as one. The window, scripts and tests report by the same
/// calls.
class Gamepad {
public:
    // As keys do, they count from the next frame on.
    static void Press(PadButton button);
    static void Release(PadButton button);
    static bool IsHeld(PadButton button);
    /// In this frame.
    static bool WentDown(PadButton button);

    /// To the right and up 1, to the left and down -1; a trigger from 0 to 1.
    static float Axis(PadAxis axis);
    static void Move(PadAxis axis, float value);

    /// How strongly its two motors turn, from 0 to 1: the dull one and the sharp one. It ends by
    /// itself, or with the next.
    static void Rumble(float dull, float sharp, float seconds);

    /// Nobody holds it any more.
    static void LetGo();
    static void BeginFrame();
    static void Reset();
};

}  // namespace Engine
