#pragma once

#include <functional>

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/core/timer/TimerWatcherText.h"

namespace Orvane {

/// Shows or awaits the end of a countdown. It has one at a time: a new one ends the old one without
/// a word, and so does the end of the component.
class TimedComponent : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"Watcher"};

    float Duration = 0;  // seconds
    Engine::Event<> OnFinished;

    void StartTimer(std::function<void()> onComplete = {});
    /// For events in files.
    void Start() { StartTimer(); }
    /// Tells nobody.
    void StopTimer() { StopBoundedTimer(false); }
    /// As if the time were up.
    void ForceFinish() { StopBoundedTimer(true); }
    /// The countdown, if there is one, stands still until it goes on from there.
    void SetPaused(bool isPaused);
    float GetDuration() const { return Duration; }
    /// From the next start on.
    void SetDuration(float seconds) { Duration = seconds; }

protected:
    /// In every frame of the countdown.
    virtual void OnUpdate() = 0;

    Engine::Share<Timer::CountdownTimer> _boundedTimer;

private:
    void StopBoundedTimer(bool fireEvent);

    Engine::Ref<Timer::TimerWatcherText> _watcher;  // tells how much is left

    BOOST_DESCRIBE_CLASS(TimedComponent, (Component),
                         (Duration, OnFinished, Start, StopTimer, ForceFinish, SetDuration), (),
                         (_watcher))
};

}  // namespace Orvane
