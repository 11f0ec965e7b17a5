#include "engine/input/Keyboard.h"

#include <bitset>
#include <utility>
#include <vector>

#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {
namespace {

using KeySet = std::bitset<64>;

struct Report {
    std::size_t Key;
    bool IsDown;
};

struct State {
    KeySet Held;
    KeySet WentDown;
    std::vector<Report> Reports;
};
State& TheState() {
    static auto& state = *new State();
    return state;
}

std::size_t PlaceOf(Key key) {
    return static_cast<std::size_t>(key);
}

[[maybe_unused]] const bool isInFrame =
    AddToFrame(FramePhase::Input, {"Keyboard", &Keyboard::BeginFrame}, -10) &&
    Application::AddStartHook(0, "Keyboard", &Keyboard::Reset);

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
    TheState().Reports.push_back({PlaceOf(key), true});
}
void Keyboard::Release(Key key) {
    TheState().Reports.push_back({PlaceOf(key), false});
}

void Keyboard::ReleaseAll() {
    for (std::size_t key = 0; key < KeySet().size(); ++key)
        TheState().Reports.push_back({key, false});
}

bool Keyboard::IsHeld(Key key) {
    return TheState().Held[PlaceOf(key)];
}
bool Keyboard::WentDown(Key key) {
    return TheState().WentDown[PlaceOf(key)];
}

void Keyboard::BeginFrame() {
    State& state = TheState();
    state.WentDown.reset();
    KeySet changed;
    for (const Report& report : std::exchange(state.Reports, {})) {
        const bool isNews = state.Held[report.Key] != report.IsDown;
        if (changed[report.Key]) {
            state.Reports.push_back(report);
        } else if (isNews) {
            changed.set(report.Key);
            state.Held[report.Key] = report.IsDown;
            state.WentDown[report.Key] = report.IsDown;
        }
    }
}

void Keyboard::Reset() {
    TheState() = {};
}

}  // namespace Engine
