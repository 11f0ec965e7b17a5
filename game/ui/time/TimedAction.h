/*
 * Runs the inherited countdown with a callback that raises an event at its end.
 */
#pragma once

#include "engine/assets/Event.h"
#include "game/ui/time/TimedComponent.h"

namespace Orvane {

/// Does something after a while.
class TimedAction final : public TimedComponent {
public:
    // The inherited Start passes no callback, so it runs the countdown without raising the action.
    void StartTimerBeforeAction() {
        StartTimer([this] { _action.Raise(); });
    }

protected:
    void OnUpdate() override {}

private:
    Engine::Event<> _action;

    BOOST_DESCRIBE_CLASS(TimedAction, (TimedComponent), (StartTimerBeforeAction), (), (_action))
};

}  // namespace Orvane
