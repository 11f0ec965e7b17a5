#pragma once

#include "engine/base/Cancellation.h"
#include "engine/base/Owner.h"
#include "engine/base/Signal.h"
#include "engine/base/Task.h"

namespace Orvane::Timer {

/// Measures game time, which follows the time scale. While it runs nobody needs to hold it:
///
///     const auto fade = MakeShare<CountdownTimer>(*this, 0.5f);
///     fade->OnTimerUpdate.Add(*this, &Cover::Darken);
///     fade->Start();
///
/// One that was given an owner ends with it, without telling anybody.
class Timer : public Engine::Counted, public Engine::Belonging {
public:
    bool IsRunning() const { return _isRunning; }  // false while it is paused
    bool IsPaused() const { return _isPaused; }
    /// Seconds left in this run or cycle; of a timer that counts up, those that have passed.
    float RemainingTime() const { return _remainingTime; }
    /// The remaining time as a share of the duration, from 0 to 1.
    float Progress() const;

    /// From the full duration. Does nothing while it runs.
    void Start();
    /// Does nothing while it is paused.
    void Stop(bool tellsListeners = true);
    void Pause();
    void Resume();
    /// Back to the full duration, while it runs.
    void Reset();
    /// From the next start, cycle or reset on.
    void SetDuration(float seconds) { _duration = seconds; }
    /// Ends it in any state, without telling anybody, and lets go of all listeners.
    virtual void Dispose();

    /// Waits in real time for as long as is left now, whatever becomes of the timer meanwhile.
    Engine::Task<> AsyncWaitForCompletion(Engine::CancellationToken token = {});

    Engine::Signal<> OnTimerStart;
    Engine::Signal<> OnTimerUpdate;       // in every frame, after the time has changed
    Engine::Signal<> OnTimerFixedUpdate;  // in every physics step
    Engine::Signal<> OnTimerStop;

    virtual void Update(float deltaTime) = 0;
    void FixedUpdate();
    void OwnerEnded() override;

protected:
    explicit Timer(float duration) : _duration(duration) {}
    Timer(Engine::Owner& owner, float duration) : Timer(duration) { owner.Take(*this); }

    float _remainingTime = 0;
    float _duration;

private:
    bool _isRunning = false;
    bool _isPaused = false;
    bool _hasOwnerEnded = false;
};

}  // namespace Orvane::Timer
