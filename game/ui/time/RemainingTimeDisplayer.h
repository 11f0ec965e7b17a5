#pragma once

#include "engine/ui/LocalizedText.h"
#include "game/core/timer/LoopingTimer.h"

namespace Orvane {

/// Shows how long is left until something, once a second, as a variable of a text.
class RemainingTimeDisplayer : public Engine::Component {
public:
    /// Begins to show it.
    virtual void Initialize();

protected:
    virtual void UpdateUI() = 0;

    Engine::Ref<Engine::LocalizedText> _remainingTimeText;
    std::string _locVar = "Time";

private:
    Engine::Share<Timer::LoopingTimer> _updateTimer;

    BOOST_DESCRIBE_CLASS(RemainingTimeDisplayer, (Component), (Initialize),
                         (_remainingTimeText, _locVar), ())
};

}  // namespace Orvane
