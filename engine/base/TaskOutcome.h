#pragma once

#include <exception>
#include <optional>
#include <string_view>

#include "engine/base/Share.h"
#include "engine/base/Wait.h"

namespace Engine {

/// What becomes of a task: shared between its running half and all who hold it.
class TaskOutcome : public Counted {
public:
    ~TaskOutcome() override;

    bool IsDone() const { return _isDone; }
    const std::exception_ptr& Failure() const { return _failure; }
    /// From now on the failure is somebody's business and is not logged.
    void MarkSeen() { _isSeen = true; }
    /// Throws the failure, if there is one, and also when there is no outcome yet.
    void Check();

    void AddWait(Wait& wait) { _waits.Add(wait); }
    void SetFailure(std::exception_ptr failure) { _failure = std::move(failure); }
    /// Resumes all who wait, in order, inside this call.
    void Finish();
    /// Reads as done at once, but resumes those who wait only when the task loop turns next.
    void FinishLater();

    /// Names the flow in the log when it fails unseen. The text must be a literal.
    const char* Tag = "task";

private:
    LinkedList<Wait> _waits;
    std::exception_ptr _failure;
    bool _isDone = false;
    bool _isSeen = false;
};

template <class T>
class TaskValue : public TaskOutcome {
public:
    std::optional<T> Value;
};

template <>
class TaskValue<void> : public TaskOutcome {};

}  // namespace Engine
