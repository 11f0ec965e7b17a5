#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/input/Gamepad.h"
#include "engine/input/Keyboard.h"

namespace Engine {

enum class MouseAxis { None, X, Y };

/// A named axis, or a button, and what moves it. Keys that press against each other cancel out.
struct ControlBinding {
    std::string Name;
    std::vector<Key> Up;    // towards 1; a button is pressed by any of these
    std::vector<Key> Down;  // towards -1
    Engine::MouseAxis MouseAxis = Engine::MouseAxis::None;
    std::vector<PadButton> PadButtons;  // as Up
    std::vector<PadAxis> PadUp;
    std::vector<PadAxis> PadDown;  // such as a trigger that pulls towards -1
};

/// Named axes and buttons: who drives asks for "Steer", and not for a key.
class NamedControls {
public:
    /// Of the mouse's movement, for each pixel.
    static constexpr float MouseSpeed = 0.1f;

    /// For constants beside the code that asks:
    ///     static const bool isBound = NamedControls::Bind({{"Steer", {Key::D}, {Key::A}}});
    /// A name that is bound already gets the new keys too.
    static bool Bind(std::vector<ControlBinding> bindings);

    /// From -1 to 1; a mouse can move further. 0 for a name that nothing is bound to.
    static float Axis(std::string_view name);
    static bool IsHeld(std::string_view name);
    /// In this frame.
    static bool WentDown(std::string_view name);
};

}  // namespace Engine
