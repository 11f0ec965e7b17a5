#pragma once

#include "engine/animation/TweenWork.h"

namespace Engine {

/// A movement that runs by itself, made by the functions in Tweens.h. Nobody needs to hold this
/// handle. An empty one, and one whose movement is over, may be asked for anything: nothing
/// happens.
class Tween {
public:
    Tween() = default;
    explicit Tween(Share<TweenWork> work) : _work(std::move(work)) {}

    bool IsRunning() const { return _work && !_work->IsOver(); }
    /// The elapsed fraction of the present round's time.
    float Fraction() const { return _work ? _work->Fraction() : 0; }
    /// Seconds for all rounds, also when it is over; infinite for an endless one.
    float Duration() const { return _work ? static_cast<float>(_work->Duration()) : 0; }

    /// Values stay where they are.
    void Stop() const {
        if (_work) _work->Stop();
    }
    /// Values jump to the end, and the callbacks run inside the call. An endless one only stops.
    void Complete() const {
        if (_work) _work->Complete(true);
    }
    /// The same without any callback.
    void CompleteQuietly() const {
        if (_work) _work->Complete(false);
    }

    /// Waits until it is over, for whatever reason.
    Task<> Done() const { return _work ? _work->Done() : Task<>(); }

private:
    friend class Sequence;
    Share<TweenWork> _work;
};

}  // namespace Engine
