#include "engine/base/Task.h"

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/TaskLoop.h"

namespace Engine {
namespace {

LinkedList<TaskFrame>& RunningFrames() {
    // Never destroyed: frames may end after it would be.
    static auto& frames = *new LinkedList<TaskFrame>();
    return frames;
}

}  // namespace

TaskFrame::TaskFrame() {
    RunningFrames().Add(*this);
}

void TaskFrame::Stop() {
    if (!_isWaiting) {
        _mustStop = true;
        return;
    }
    const Share<TaskOutcome> outcome = _outcome;
    _handle.destroy();  // this is part of what it destroys
    outcome->SetFailure(std::make_exception_ptr(Cancelled()));
    outcome->Finish();
}

void TaskFrame::StopAll() {
    // Whoever waits for a stopped task sees a cancellation and ends by it, or is stopped in its
    // turn. A task that answers with a new wait each time must not hold up the end.
    for (int left = 100'000; left > 0; --left) {
        TaskFrame* frame = RunningFrames().First();
        if (!frame || !frame->_isWaiting) return;
        frame->Stop();
    }
}

int TaskFrame::CountRunning() {
    int count = 0;
    for (TaskFrame* frame = RunningFrames().First(); frame; frame = RunningFrames().After(*frame))
        ++count;
    return count;
}

TaskOutcome::~TaskOutcome() {
    if (_failure && !_isSeen) Log::Exception(Tag, _failure);
}

void TaskOutcome::Check() {
    if (!_isDone) throw InvalidOperation("the task is still running");
    if (!_failure) return;
    _isSeen = true;
    std::rethrow_exception(_failure);
}

void TaskOutcome::Finish() {
    _isDone = true;
    // A resumed task may let go of this outcome or end another one that waits here.
    LinkedList<Wait> waits;
    waits.Append(_waits);
    while (Wait* wait = waits.First())
        wait->Resume();
}

void TaskOutcome::FinishLater() {
    _isDone = true;
    TaskLoop::Main().ResumeSoon(_waits);
}

}  // namespace Engine
