#pragma once

#include <optional>
#include <string>

#include "engine/ui/Label.h"
#include "game/core/timer/Timer.h"

namespace Orvane::Timer {

enum class DisplayType {
    RemainingTime_S,   // whole seconds
    RemainingTime_MS,  // with hundredths
    Progress,          // in percent
};
BOOST_DESCRIBE_ENUM(DisplayType, RemainingTime_S, RemainingTime_MS, Progress)

/// Shows a timer in a label, in place of the "{0}" that the label's own text holds.
class TimerWatcherText : public Engine::Component {
public:
    /// Shows the object too. The timer's stop unbinds it.
    void BindToTimer(Engine::Share<Timer> timer);
    void UnbindFromTimer();
    void OnStarted() override;

    /// Hides the object until it is bound.
    bool DisableAtStart = true;

private:
    void Refresh();

    Engine::Ref<Engine::Label> _text;
    DisplayType _displayType = DisplayType::RemainingTime_S;
    std::optional<std::string> _template;  // the label's text before it was first bound
    Engine::Share<Timer> _timer;

    BOOST_DESCRIBE_CLASS(TimerWatcherText, (Component), (UnbindFromTimer, DisableAtStart), (),
                         (_text, _displayType))
};

}  // namespace Orvane::Timer
