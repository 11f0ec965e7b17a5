/*
 * Keeps one list of the registered timers and walks it in every frame and every physics step. A
 * hook at process start inserts both walks into the frame loop and has the list cleared when the
 * application ends.
 */
#include "game/core/timer/TimerManager.h"

#include "engine/base/Time.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"
#include "game/core/utils/WalkedList.h"

namespace Orvane::Timer {
namespace {

using Engine::FramePhase;
using Timers = Utils::WalkedList<Engine::Share<Timer>>;

Timers& TheTimers() {
    // Allocated once and never destroyed, so the list can still be reached while other static
    // objects are torn down.
    static auto& timers = *new Timers();
    return timers;
}

const bool startsWithTheProcess =
    Engine::Application::AddStartHook(Engine::StartPhase::Parts, "Timers", [] {
        Engine::FrameLayout layout = Engine::FrameLoop::Layout();
        layout.Insert(FramePhase::Frame, 0, {"Timers", &TimerManager::Update});
        layout.Insert(FramePhase::Physics, 0, {"Timers", &TimerManager::FixedUpdate});
        Engine::FrameLoop::Apply(std::move(layout));
        Engine::Application::AddEndHook(&TimerManager::ClearAllTimers);
    });

}  // namespace

void TimerManager::RegisterTimer(Timer& timer) {
    // The list's share keeps the timer in memory until it is removed or the list is cleared.
    TheTimers().Add(Engine::Share<Timer>(&timer));
}

void TimerManager::DeregisterTimer(const Timer& timer) {
    TheTimers().Remove(timer);
}

void TimerManager::ClearAllTimers() {
    TheTimers().Clear();
}

std::size_t TimerManager::Count() {
    return TheTimers().Count();
}

void TimerManager::Update() {
    // Read once, so that all timers in a walk advance by the same amount.
    const float deltaTime = Engine::Time::FrameTime();
    TheTimers().Walk("a timer", [deltaTime](Timer& timer) { timer.Update(deltaTime); });
}

void TimerManager::FixedUpdate() {
    TheTimers().Walk("a timer", [](Timer& timer) { timer.FixedUpdate(); });
}

}  // namespace Orvane::Timer
