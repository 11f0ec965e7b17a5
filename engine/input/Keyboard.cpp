#include "engine/input/Keyboard.h"

#include "engine/input/Presses.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {
namespace {

using Keys = Presses<Key, static_cast<std::size_t>(Key::Z) + 1>;

Keys& TheKeys() {
    static auto& keys = *new Keys();
    return keys;
}

[[maybe_unused]] const bool isKeyboardInFrame =
    AddToFrame(FramePhase::Input, {"Keyboard", &Keyboard::BeginFrame}, -10) &&
    Application::AddStartHook(StartPhase::Parts, "Keyboard", &Keyboard::Reset);

}  // namespace

Signal<const std::string&>& Keyboard::Typed() {
    static auto& signal = *new Signal<const std::string&>();
    return signal;
}

Signal<Key>& Keyboard::Pressed() {
    static auto& signal = *new Signal<Key>();
    return signal;
}

void Keyboard::Press(Key key) {
    TheKeys().Press(key);
}
void Keyboard::Release(Key key) {
    TheKeys().Release(key);
}
void Keyboard::ReleaseAll() {
    TheKeys().ReleaseAll();
}

bool Keyboard::IsHeld(Key key) {
    return TheKeys().IsHeld(key);
}
bool Keyboard::WentDown(Key key) {
    return TheKeys().WentDown(key);
}

void Keyboard::BeginFrame() {
    TheKeys().BeginFrame();
}
void Keyboard::Reset() {
    TheKeys() = {};
}

}  // namespace Engine
