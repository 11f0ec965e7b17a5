/*
 * Waits for groups of tasks by way of FailureOf, which hands over a failure as a value, so that
 * one failing task doesn't cut the wait short.
 */
#include "engine/base/Join.h"

#include "engine/base/Waits.h"

namespace Engine {
namespace {

Task<> Report(Task<> task, int place, Share<TaskValue<int>> first) {
    const std::exception_ptr failure = co_await FailureOf(std::move(task));
    if (!first->IsDone()) {
        first->Value = place;
        first->Finish();
    } else if (failure) {
        std::rethrow_exception(failure);  // nobody looks at a loser: the log is to tell
    }
}

Task<> WaitFor(std::chrono::milliseconds time, CancellationToken token) {
    co_await Delay(time, token);
}

}  // namespace

Task<> AllOf(std::vector<Task<>> tasks) {
    for (const Task<>& task : tasks)
        co_await FailureOf(task);
    // Asked only now, when all have ended, so a failure leaves none of them running.
    for (const Task<>& task : tasks)
        task.Result();
}

// Needs at least one task: with an empty list nothing would finish the shared value.
Task<int> FirstOf(std::vector<Task<>> tasks) {
    Share<TaskValue<int>> first = MakeShare<TaskValue<int>>();
    for (std::size_t i = 0; i < tasks.size(); ++i)
        Report(tasks[i], static_cast<int>(i), first).Forget();
    return Task<int>(first);
}

Task<bool> EndsWithin(Task<> task, std::chrono::milliseconds limit) {
    CancellationSource over;
    // Place 0 is the task, place 1 the delay.
    const int first = co_await FirstOf({std::move(task), WaitFor(limit, over.Token())});
    over.Cancel();
    co_return first == 0;
}

}  // namespace Engine
