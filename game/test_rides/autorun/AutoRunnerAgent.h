#pragma once

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"
#include "game/core/timer/CountdownTimer.h"

namespace Orvane::Race {

/// Does in its scene what a player would do there, while races run by themselves.
class AutoRunnerAgent final : public Engine::Component {
public:
    void OnStarted() override;

private:
    void Act();

    float _delay = 0;  // s
    Engine::Event<> _autoRunnerAction;
    Engine::Share<Timer::CountdownTimer> _delayTimer;

    BOOST_DESCRIBE_CLASS(AutoRunnerAgent, (Component), (), (), (_delay, _autoRunnerAction))
};

}  // namespace Orvane::Race
