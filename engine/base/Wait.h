#pragma once

#include <concepts>
#include <coroutine>

#include "engine/base/LinkedList.h"
#include "engine/base/Share.h"

namespace Engine {

class TaskOutcome;

/// The running half of a task: its coroutine and what that keeps in memory.
class TaskFrame : public Link {
public:
    /// Ends it at its present wait, or at the next one when it is running now. Whoever waits for it
    /// sees it as cancelled.
    void Stop();
    /// Ends every task that still waits, in the order in which they began. For the end of the
    /// process.
    static void StopAll();
    static int CountRunning();

protected:
    TaskFrame();
    ~TaskFrame() = default;

    std::coroutine_handle<> _handle;
    Share<TaskOutcome> _outcome;
    // The component, or other counted thing, whose method this is: it must outlive its last line.
    Share<const Counted> _self;

private:
    friend class Wait;
    bool _isWaiting = false;
    bool _mustStop = false;
};

/// One place at which a task waits. It lies in the task's own frame and leaves its list with it.
class Wait : public Link {
public:
    Wait() = default;

    void Resume() {
        Unlink();
        _frame->_isWaiting = false;
        _frame->_handle.resume();
    }

protected:
    /// The last thing that an await_suspend does: the frame may be gone afterwards.
    template <std::derived_from<TaskFrame> Promise>
    void Suspend(std::coroutine_handle<Promise> handle) {
        _frame = &handle.promise();
        _frame->_isWaiting = true;
        if (_frame->_mustStop) _frame->Stop();
    }

private:
    TaskFrame* _frame = nullptr;
};

}  // namespace Engine
