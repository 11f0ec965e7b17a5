#include "engine/input/Mouse.h"

#include <utility>

#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {
namespace {

struct State {
    Vector2 Movement;
    Vector2 Reported;
    CursorLock Lock = CursorLock::None;
};
State& TheState() {
    static auto& state = *new State();
    return state;
}

[[maybe_unused]] const bool isInFrame =
    AddToFrame(FramePhase::Input, {"Mouse", &Mouse::BeginFrame}, -10) &&
    Application::AddStartHook(StartPhase::Parts, "Mouse", &Mouse::Reset);

}  // namespace

Vector2 Mouse::Movement() {
    return TheState().Movement;
}
void Mouse::Move(Vector2 way) {
    TheState().Reported += way;
}

Signal<Vector2, Vector2>& Mouse::WheelTurned() {
    static auto& signal = *new Signal<Vector2, Vector2>();
    return signal;
}

CursorLock Mouse::Lock() {
    return TheState().Lock;
}
void Mouse::SetLock(CursorLock lock) {
    TheState().Lock = lock;
}

void Mouse::BeginFrame() {
    TheState().Movement = std::exchange(TheState().Reported, {});
}

void Mouse::Reset() {
    TheState() = {};
}

}  // namespace Engine
