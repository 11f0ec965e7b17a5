/*
 * Keeps one shared state of buttons and axes for all gamepads. Press, Release and Move write it,
 * the queries read it, and BeginFrame, which runs in the input phase, moves the buttons on by a
 * frame. Rumble goes the other way and straight to SDL.
 */
#include "engine/input/Gamepad.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>

#include "engine/input/Presses.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {
namespace {

// A stick that nobody touches doesn't come back to its middle exactly.
constexpr float DeadZone = 0.15f;

struct State {
    Presses<PadButton, static_cast<std::size_t>(PadButton::Right) + 1> Buttons;
    // DpadX stands for the number of axes before it, six. The direction pad has no place here,
    // because Axis works it out from the buttons.
    std::array<float, static_cast<std::size_t>(PadAxis::DpadX)> Axes{};
};
State& TheState() {
    static auto& state = *new State();
    return state;
}

// Both held cancel out to 0, as does neither.
float Between(PadButton less, PadButton more) {
    return static_cast<float>(int(Gamepad::IsHeld(more)) - int(Gamepad::IsHeld(less)));
}

// Runs before main and enters BeginFrame and Reset with the frame loop and the application.
[[maybe_unused]] const bool isGamepadInFrame =
    AddToFrame(FramePhase::Input, {"Gamepad", &Gamepad::BeginFrame}, -10) &&
    Application::AddStartHook(StartPhase::Parts, "Gamepad", &Gamepad::Reset);

}  // namespace

void Gamepad::Press(PadButton button) {
    TheState().Buttons.Press(button);
}
void Gamepad::Release(PadButton button) {
    TheState().Buttons.Release(button);
}
bool Gamepad::IsHeld(PadButton button) {
    return TheState().Buttons.IsHeld(button);
}
bool Gamepad::WentDown(PadButton button) {
    return TheState().Buttons.WentDown(button);
}

float Gamepad::Axis(PadAxis axis) {
    if (axis == PadAxis::DpadX) return Between(PadButton::Left, PadButton::Right);
    if (axis == PadAxis::DpadY) return Between(PadButton::Down, PadButton::Up);
    const float value = TheState().Axes[static_cast<std::size_t>(axis)];
    const float pushed = std::abs(value) - DeadZone;
    // What lies beyond the dead zone is stretched to the full range, so that a stick starts softly
    // from 0 and still reaches 1: 0.575 gives 0.425 / 0.85 = 0.5, and -0.1 gives 0.
    return pushed <= 0 ? 0 : std::copysign(pushed / (1 - DeadZone), value);
}

void Gamepad::Move(PadAxis axis, float value) {
    const auto place = static_cast<std::size_t>(axis);
    // Moves of DpadX and DpadY are dropped, as they have no place in the array.
    if (place < TheState().Axes.size()) TheState().Axes[place] = value;
}

void Gamepad::Rumble(float dull, float sharp, float seconds) {
    const auto strength = [](float share) {
        return static_cast<std::uint16_t>(std::clamp(share, 0.0f, 1.0f) * 0xffff);
    };
    for (int i = 0; i < SDL_NumJoysticks(); ++i) {
        const SDL_JoystickID id = SDL_JoystickGetDeviceInstanceID(i);
        // Null for a joystick that is not opened as a game controller; it is passed over.
        if (SDL_GameController* const pad = SDL_GameControllerFromInstanceID(id))
            SDL_GameControllerRumble(pad, strength(dull), strength(sharp),
                                     static_cast<std::uint32_t>(seconds * 1000));
    }
}

void Gamepad::LetGo() {
    // Goes through Presses, whereas Reset throws the whole state away.
    TheState().Buttons.ReleaseAll();
    TheState().Axes.fill(0);
}
void Gamepad::BeginFrame() {
    TheState().Buttons.BeginFrame();
}
void Gamepad::Reset() {
    TheState() = {};
}

}  // namespace Engine
