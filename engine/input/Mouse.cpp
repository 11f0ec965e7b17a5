/*
 * Gathers the mouse's movement and hands it out one frame at a time. Move adds to Reported,
 * BeginFrame makes that sum the Movement of the new frame, and readers get the same value until
 * the next one.
 */
#include "engine/input/Mouse.h"

#include <utility>

#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {
namespace {

struct MouseState {
    Vector2 Movement;
    Vector2 Reported;
    CursorLock Lock = CursorLock::None;
};
MouseState& TheMouse() {
    static auto& state = *new MouseState();
    return state;
}

[[maybe_unused]] const bool isMouseInFrame =
    AddToFrame(FramePhase::Input, {"Mouse", &Mouse::BeginFrame}, -10) &&
    Application::AddStartHook(StartPhase::Parts, "Mouse", &Mouse::Reset);

}  // namespace

Vector2 Mouse::Movement() {
    return TheMouse().Movement;
}
void Mouse::Move(Vector2 way) {
    TheMouse().Reported += way;
}

Signal<Vector2, Vector2>& Mouse::WheelTurned() {
    static auto& signal = *new Signal<Vector2, Vector2>();
    return signal;
}

CursorLock Mouse::Lock() {
    return TheMouse().Lock;
}
void Mouse::SetLock(CursorLock lock) {
    TheMouse().Lock = lock;
}

void Mouse::BeginFrame() {
    // Emptying Reported keeps a way from counting twice: reports of (3, 0) and (2, 1) read as (5,
    // 1) for one frame.
    TheMouse().Movement = std::exchange(TheMouse().Reported, {});
}

void Mouse::Reset() {
    TheMouse() = {};
}

}  // namespace Engine
