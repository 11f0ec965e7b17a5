/*
 * Times raising a signal with eight handlers, and turning the task loop while a thousand tasks
 * wait for the next frame.
 */
#include <benchmark/benchmark.h>

#include "engine/base/Signal.h"
#include "engine/base/Time.h"
#include "engine/base/Waits.h"

namespace Engine {
namespace {

void RaiseWithEightHandlers(benchmark::State& state) {
    Signal<int> signal;
    int sum = 0;
    for (int i = 0; i < 8; ++i)
        signal.Add([&sum](int value) { sum += value; });
    for (auto _ : state)
        signal.Raise(1);
    benchmark::DoNotOptimize(sum);
}
BENCHMARK(RaiseWithEightHandlers);

// Has no end of its own, so StopAll has to clear these tasks away before another benchmark turns
// the same loop.
Task<> WaitOn() {
    while (true)
        co_await NextFrame();
}

void WaitForNextFrame(benchmark::State& state) {
    constexpr int TaskCount = 1000;
    for (int i = 0; i < TaskCount; ++i)
        WaitOn().Forget();
    for (auto _ : state)
        TaskLoop::Main().Turn();
    TaskFrame::StopAll();
    // Counts tasks and not turns, so the rate is per waiting task.
    state.SetItemsProcessed(state.iterations() * TaskCount);
}
BENCHMARK(WaitForNextFrame);

}  // namespace
}  // namespace Engine
