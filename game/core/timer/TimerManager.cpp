#include "game/core/timer/TimerManager.h"

#include <algorithm>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"

namespace Orvane::Timer {
namespace {

using Engine::FramePhase;
using Engine::Share;

struct List {
    std::vector<Share<Timer>> Timers;  // with gaps while it is walked
    bool IsWalked = false;
};

List& TheList() {
    static auto& list = *new List();
    return list;
}

auto Find(const Timer& timer) {
    std::vector<Share<Timer>>& timers = TheList().Timers;
    return std::find_if(timers.begin(), timers.end(),
                        [&](const Share<Timer>& entry) { return entry.Get() == &timer; });
}

template <class Tick>
void Walk(const Tick& tick) {
    List& list = TheList();
    list.IsWalked = true;
    for (std::size_t i = list.Timers.size(); i-- > 0;) {
        const Share<Timer> timer = list.Timers[i];
        if (!timer) continue;
        try {
            tick(*timer);
        } catch (...) {
            Engine::Log::Exception("a timer");
        }
    }
    list.IsWalked = false;
    std::erase(list.Timers, Share<Timer>());
}

const bool startsWithTheProcess = Engine::Application::AddStartHook(0, "Timers", [] {
    Engine::FrameLayout layout = Engine::FrameLoop::Layout();
    layout.Insert(FramePhase::Frame, 0, {"Timers", &TimerManager::Update});
    layout.Insert(FramePhase::Physics, 0, {"Timers", &TimerManager::FixedUpdate});
    Engine::FrameLoop::Apply(std::move(layout));
    Engine::Application::AddEndHook(&TimerManager::ClearAllTimers);
});

}  // namespace

void TimerManager::RegisterTimer(Timer& timer) {
    if (Find(timer) == TheList().Timers.end()) TheList().Timers.emplace_back(&timer);
}

void TimerManager::DeregisterTimer(const Timer& timer) {
    const auto place = Find(timer);
    if (place == TheList().Timers.end()) return;
    const Share<Timer> removed = std::move(*place);  // goes last, since its end may reach back here
    if (!TheList().IsWalked) TheList().Timers.erase(place);
}

void TimerManager::ClearAllTimers() {
    std::vector<Share<Timer>> removed(TheList().Timers.size());
    std::swap_ranges(removed.begin(), removed.end(), TheList().Timers.begin());
    if (!TheList().IsWalked) TheList().Timers.clear();
}

void TimerManager::Update() {
    const float deltaTime = Engine::Time::FrameTime();
    Walk([deltaTime](Timer& timer) { timer.Update(deltaTime); });
}

void TimerManager::FixedUpdate() {
    Walk([](Timer& timer) { timer.FixedUpdate(); });
}

}  // namespace Orvane::Timer
