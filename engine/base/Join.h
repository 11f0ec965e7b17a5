#pragma once

#include <chrono>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Task.h"

namespace Engine {

/// Ends when the task does, and gives its failure, if any, as a value.
template <class T>
Task<std::exception_ptr> FailureOf(Task<T> task) {
    try {
        co_await task;
    } catch (...) {
        co_return std::current_exception();
    }
    co_return nullptr;
}

/// Waits for all, then fails with the first failure, if any; results in the order of the tasks.
template <class T>
Task<std::vector<T>> AllOf(std::vector<Task<T>> tasks) {
    for (const Task<T>& task : tasks)
        co_await FailureOf(task);
    std::vector<T> results;
    for (const Task<T>& task : tasks)
        results.push_back(task.Result());
    co_return results;
}
Task<> AllOf(std::vector<Task<>> tasks);

/// For tasks whose results are asked of themselves afterwards.
template <class... T>
Task<> AllOf(Task<T>... tasks) {
    for (const std::exception_ptr& failure : {co_await FailureOf(tasks)...})
        if (failure) std::rethrow_exception(failure);
}

/// Goes on as soon as one is done, in whatever way, and gives its place in the list. The others run
/// on.
Task<int> FirstOf(std::vector<Task<>> tasks);

/// True when the task has ended, in whatever way, within this real time; it runs on if not.
Task<bool> EndsWithin(Task<> task, std::chrono::milliseconds limit);

/// The task's result, or TimedOut after this real time; the task then runs on.
template <class T>
Task<T> WithLimit(Task<T> task, std::chrono::milliseconds limit) {
    const auto end = [](Task<T> task) -> Task<> { co_await FailureOf(std::move(task)); };
    if (!co_await EndsWithin(end(task), limit)) throw TimedOut("it took too long");
    co_return co_await task;
}

}  // namespace Engine
