#pragma once

#include <optional>

#include "engine/base/DateTime.h"
#include "engine/ui/Label.h"
#include "game/core/timer/LoopingTimer.h"

namespace Orvane {

/// Counts down to an instant of local time in a label: "2d 03:04:05", and "03:04:05" on the last
/// day. One that names the instant in its file begins by itself.
class TimerDisplayer : public Engine::Component {
public:
    void OnStarted() override;
    /// A further call counts to the new instant.
    void InitTimer(const Engine::DateTime& target);
    void StopTimer();

private:
    void Refresh();

    Engine::Ref<Engine::Label> _timerText;
    std::optional<Engine::DateTime> _targetTime;
    Engine::Share<Timer::LoopingTimer> _loopingTimer;

    BOOST_DESCRIBE_CLASS(TimerDisplayer, (Component), (StopTimer), (), (_timerText, _targetTime))
};

}  // namespace Orvane
