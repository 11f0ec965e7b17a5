#pragma once

#include <functional>
#include <memory>

#include "engine/base/Promise.h"

namespace Engine {

/// Other threads, for reading and decoding files. They touch nothing of the game: what they made
/// comes back on the main thread when the task loop turns.
class Background {
public:
    /// Work that shares a line is done piece by piece, in the order of the calls.
    class Line {
        friend class BackgroundPool;
        bool _isBusy = false;
    };

    /// Runs `work` elsewhere and gives its result, or what it threw.
    template <class Work, class Result = std::invoke_result_t<Work>>
    static Task<Result> Run(Work work, std::shared_ptr<Line> line = nullptr) {
        auto promise = std::make_shared<Promise<Result>>();
        Task<Result> task = promise->Task();
        Job job = [promise, work = std::move(work)]() mutable -> std::function<void()> {
            try {
                if constexpr (std::is_void_v<Result>) {
                    work();
                    return [promise] { promise->Settle(); };
                } else {
                    auto result = std::make_shared<Result>(work());
                    return [promise, result] { promise->Settle(std::move(*result)); };
                }
            } catch (...) {
                return [promise, failure = std::current_exception()] { promise->Fail(failure); };
            }
        };
        Start(std::move(job), std::move(line));
        return task;
    }

    /// Calls the second halves of all finished work, on the main thread.
    static void DeliverFinished(bool waitsForAll);
    /// Whether something is still to be done or delivered.
    static bool IsBusy();
    /// Waits until all work that stands in a line is done. Its second halves come later.
    static void WaitFor(const Line& line);
    /// Waits for what runs, drops what has not begun, and ends the threads.
    static void Stop();

private:
    friend class BackgroundPool;
    // Runs on another thread; what it returns runs on the main one.
    using Job = std::function<std::function<void()>()>;
    static void Start(Job job, std::shared_ptr<Line> line);
};

}  // namespace Engine
