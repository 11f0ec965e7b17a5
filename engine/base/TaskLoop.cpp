/*
 * Coroutines that wait are kept in one list per kind of wait, and a turn resumes those that are
 * due. The delay lists stay sorted by due time, so a turn looks only at their front. Outcomes
 * ended by FinishLater come in through the ready list, which a turn empties last.
 */
#include "engine/base/TaskLoop.h"

#include <thread>

#include "engine/base/Background.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"

namespace Engine {

TaskLoop& TaskLoop::Main() {
    // Never destroyed: a frame that ends late still leaves its list.
    static auto& loop = *new TaskLoop();
    return loop;
}

void TaskLoop::Turn() {
    LinkedList<Wait> due;
    due.Append(_nextFrame);
    MoveDue(_realDelays, Time::RealTime(), due);
    MoveDue(_gameDelays, Time::GameTime(), due);
    ResumeAll(due);

    // These go before the ready list is emptied, so that whatever they add to it resumes in this
    // same turn.
    Log::DeliverQueued();
    Background::DeliverFinished(_waitsForBackground);
    ResumeAll(_ready);
}

void TaskLoop::ResumeAll(LinkedList<Wait>& waits) {
    // Taken out first: what they wait for next comes in a later turn.
    LinkedList<Wait> now;
    now.Append(waits);
    while (Wait* wait = now.First())
        wait->Resume();
}

// Searches from the back and passes only later waits, so equal times keep their order: into 1, 3,
// 3 a new 3 goes last and a 2 goes after the 1.
void TaskLoop::AddSorted(LinkedList<TimedWait>& waits, TimedWait& wait) {
    TimedWait* earlier = waits.Last();
    while (earlier && earlier->Due > wait.Due)
        earlier = waits.Before(*earlier);
    waits.AddAfter(wait, earlier);
}

void TaskLoop::MoveDue(LinkedList<TimedWait>& waits, double now, LinkedList<Wait>& due) {
    // Adding a wait to `due` takes it off `waits`, which brings the next one to the front.
    while (TimedWait* wait = waits.First()) {
        if (wait->Due > now) return;
        due.Add(*wait);
    }
}

void TaskLoop::TurnWhileBlocked() {
    using namespace std::chrono_literals;
    constexpr auto Pause = 1ms;
    const auto before = std::chrono::steady_clock::now();
    if (!_waitsForBackground) std::this_thread::sleep_for(Pause);
    const std::chrono::duration<double> passed = std::chrono::steady_clock::now() - before;
    // Game time gets 0 and stands still. When turns wait for background work, each counts as a
    // fixed 0.02 s of real time, so results don't hang on the machine's speed.
    Time::Advance(0, _waitsForBackground ? Time::PhysicsStep : passed.count());
    Turn();
}

}  // namespace Engine
