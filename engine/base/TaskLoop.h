#pragma once

#include <chrono>
#include <functional>

#include "engine/base/Task.h"

namespace Engine {

class CancellationToken;

/// Resumes waiting tasks on the main thread, at their place in the frame.
class TaskLoop {
public:
    static TaskLoop& Main();

    /// The tasks' turn in a frame: next-frame waits, ended delays, results of background work,
    /// settled promises. What these start to wait for comes in a later turn.
    void Turn();
    void ResumeAfterPhysicsStep() { ResumeAll(_nextPhysicsStep); }
    void ResumeAtEndOfFrame() { ResumeAll(_endOfFrame); }

    /// Turns until the task is done and gives its result: for the few places that can't wait.
    /// Frames stand still meanwhile; each turn counts as one.
    template <class T>
    T RunUntilDone(Task<T> task) {
        while (!task.IsDone())
            TurnWhileBlocked();
        return task.Result();
    }

    /// With this set, a turn waits for all background work, so that a run without a display gives
    /// the same result each time.
    void SetWaitsForBackground(bool waits) { _waitsForBackground = waits; }

    void ResumeSoon(LinkedList<Wait>& waits) { _ready.Append(waits); }
    void ResumeSoon(Wait& wait) { _ready.Add(wait); }

    struct TimedWait : Wait {
        double Due = 0;  // seconds on its clock
    };
    void AddNextFrame(Wait& wait) { _nextFrame.Add(wait); }
    void AddNextPhysicsStep(Wait& wait) { _nextPhysicsStep.Add(wait); }
    void AddEndOfFrame(Wait& wait) { _endOfFrame.Add(wait); }
    void AddRealDelay(TimedWait& wait) { AddSorted(_realDelays, wait); }
    void AddGameDelay(TimedWait& wait) { AddSorted(_gameDelays, wait); }

private:
    static void ResumeAll(LinkedList<Wait>& waits);
    static void AddSorted(LinkedList<TimedWait>& waits, TimedWait& wait);
    static void MoveDue(LinkedList<TimedWait>& waits, double now, LinkedList<Wait>& due);
    void TurnWhileBlocked();

    LinkedList<Wait> _nextFrame;
    LinkedList<Wait> _nextPhysicsStep;
    LinkedList<Wait> _endOfFrame;
    LinkedList<Wait> _ready;
    LinkedList<TimedWait> _realDelays;
    LinkedList<TimedWait> _gameDelays;
    bool _waitsForBackground = false;
};

}  // namespace Engine
