/*
 * Drives the game frame by frame through the phases of a layout. The layout is built on first use
 * from the engine's fixed entries and those collected by AddToFrame. RunFrame first takes over a
 * layout that was applied meanwhile, then advances the time, runs the early phases once, the
 * physics phases once per due step and the remaining ones in the order of the enum.
 */
#include "engine/scene/FrameLoop.h"

#include <algorithm>
#include <optional>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/TaskLoop.h"
#include "engine/base/Time.h"
#include "engine/scene/Application.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/Scenes.h"

namespace Engine {
namespace {

struct Request {
    FramePhase Phase;
    FrameEntry Entry;
    int Place;
};

// Made on first call, since AddToFrame runs while statics of other source files are set up, in no
// fixed order. It is never deleted, so it also outlasts them.
std::vector<Request>& Requests() {
    static auto& requests = *new std::vector<Request>();
    return requests;
}

FrameLayout StartLayout() {
    FrameLayout layout;
    layout.Add(FramePhase::SceneChanges, {"Scenes", &Scenes::ApplyChanges});
    layout.Add(FramePhase::FirstStart, {"Started hooks", &Lifecycle::RunStarted});
    layout.Add(FramePhase::FirstStart, {"Scene loads", &Scenes::CompleteLoads});
    layout.Add(FramePhase::Physics, {"Physics hooks", &Lifecycle::RunPhysics});
    layout.Add(FramePhase::Frame, {"Frame hooks", &Lifecycle::RunFrame});
    layout.Add(FramePhase::Tasks, {"Tasks", [] { TaskLoop::Main().Turn(); }});
    layout.Add(FramePhase::SecondStart, {"Started hooks", &Lifecycle::RunStarted});
    layout.Add(FramePhase::Late, {"Late hooks", &Lifecycle::RunLate});
    layout.Add(FramePhase::Late, {"End of frame", [] { TaskLoop::Main().ResumeAtEndOfFrame(); }});
    layout.Add(FramePhase::Removal, {"Removals", &Lifecycle::RunRemovals});
    layout.Add(FramePhase::Removal, {"Memory", &Lifecycle::ForgetRemoved});

    // A copy, because Reset builds the layout again from the same requests.
    std::vector<Request> requests = Requests();
    // Stable, so that requests with equal places keep the order in which they came. Phases may mix
    // here, as each has its own list.
    std::stable_sort(requests.begin(), requests.end(),
                     [](const Request& a, const Request& b) { return a.Place < b.Place; });
    for (Request& request : requests)
        layout.Add(request.Phase, std::move(request.Entry));
    // Added after the requests, so that tasks waiting for a step resume when the other entries of
    // this phase are through.
    layout.Add(FramePhase::AfterPhysics,
               {"Tasks", [] { TaskLoop::Main().ResumeAfterPhysicsStep(); }});
    return layout;
}

struct FrameLoopState {
    FrameLayout Running = StartLayout();
    std::optional<FrameLayout> Next;
};

FrameLoopState& TheFrameLoop() {
    static auto& state = *new FrameLoopState();
    return state;
}

void Run(FramePhase phase) {
    for (const FrameEntry& entry : TheFrameLoop().Running.Entries(phase)) {
        // Caught for each entry, so that one failure is logged and the rest of the frame still
        // runs.
        try {
            if (!entry.Condition || entry.Condition()) entry.Run();
        } catch (...) {
            Log::Exception(entry.Tag);
        }
    }
}

void RunPhysicsSteps() {
    // Runs no step at all or several in one frame, as the time that has gathered demands.
    while (Time::BeginPhysicsStep()) {
        Run(FramePhase::BeforePhysics);
        Run(FramePhase::Physics);
        Run(FramePhase::PhysicsAnimation);
        Run(FramePhase::Simulation);
        Run(FramePhase::AfterPhysics);
        Time::EndPhysicsStep();
    }
}

}  // namespace

void FrameLoop::RunFrame(double seconds) {
    FrameLoopState& state = TheFrameLoop();
    // Swapped only here, between frames: Run walks the running lists, which must not be replaced
    // under it.
    if (state.Next) state.Running = std::move(*state.Next);
    state.Next.reset();

    // Skip gets the time that has passed, and the exchange leaves 0 for the game to advance by.
    if (Application::IsLeft()) Time::Skip(std::exchange(seconds, 0));
    // After a stall of 0.25 seconds the first value is 0.1, the second still 0.25.
    Time::Advance(std::min(static_cast<float>(seconds), LongestFrame), seconds);
    Run(FramePhase::SceneChanges);
    Run(FramePhase::Input);
    Run(FramePhase::FirstStart);
    RunPhysicsSteps();
    for (auto phase = FramePhase::Interpolation; phase != FramePhase::Count;
         phase = static_cast<FramePhase>(static_cast<int>(phase) + 1))
        Run(phase);
}

void FrameLoop::RunFor(double seconds) {
    // Half a step of tolerance keeps rounding errors in the sum from adding a frame. If a step
    // were 0.02, then 0.1 seconds would give five frames, as the sixth would need 0.1 to be below
    // 0.09.
    for (double passed = 0; passed < seconds - Time::PhysicsStep / 2; passed += Time::PhysicsStep)
        RunFrame(Time::PhysicsStep);
}

FrameLayout FrameLoop::Layout() {
    // A layout that still waits comes first, so that a second change in the same frame builds on
    // the first instead of undoing it.
    return TheFrameLoop().Next ? *TheFrameLoop().Next : TheFrameLoop().Running;
}
void FrameLoop::Apply(FrameLayout layout) {
    TheFrameLoop().Next = std::move(layout);
}
void FrameLoop::Reset() {
    // Takes effect at once, unlike Apply, and drops a waiting layout too; so it belongs between
    // frames.
    TheFrameLoop() = {};
}

bool AddToFrame(FramePhase phase, FrameEntry entry, int place) {
    // Counts when a layout is next built: at the first use of the loop or at a Reset.
    Requests().push_back({phase, std::move(entry), place});
    return true;
}

}  // namespace Engine
