#include "engine/ui/WayOut.h"

#include <ranges>
#include <vector>

#include "engine/base/Waits.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Touches.h"
#include "engine/scene/Application.h"
#include "engine/scene/Register.h"
#include "engine/ui/Aim.h"
#include "engine/ui/Selection.h"

namespace Engine {

REGISTER_COMPONENT(WayOut);

namespace {

std::vector<WayOut*>& WaysOut() {
    static auto& ways = *new std::vector<WayOut*>();
    return ways;
}

constexpr int KeyFinger = 901;

// So that a button looks and sounds as ever.
Task<> Tap(Vector2 place) {
    Touches::Press(KeyFinger, place);
    co_await NextFrame();
    co_await NextFrame();
    Touches::Release(KeyFinger);
}

void Leave() {
    static Task<> tap;
    if (!tap.IsDone()) return;         // the key is held
    if (Selection::Current()) return;  // whoever types only stops typing
    for (const WayOut* const way : std::views::reverse(WaysOut())) {
        const Aim aim(way->GetObject());
        if (!aim.IsReached) continue;
        tap = Tap(aim.Place);
        return;
    }
}

// It hearsEscape the key before any field, which ends its selection at it.
[[maybe_unused]] const bool hearsEscape =
    Application::AddStartHook(StartPhase::Parts, "Escape", [] {
        static Subscription subscription;
        subscription.Remove();
        subscription = Keyboard::Pressed().Add([](Key key) {
            if (key == Key::Escape) Leave();
        });
    });

}  // namespace

void WayOut::OnEnabled() {
    WaysOut().push_back(this);
}

void WayOut::OnDisabled() {
    std::erase(WaysOut(), this);
}

}  // namespace Engine
