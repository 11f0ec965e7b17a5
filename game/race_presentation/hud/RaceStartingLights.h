#pragma once

#include "engine/assets/Event.h"
#include "engine/ui/CanvasGroup.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/ui/haptics/HapticData.h"

namespace Orvane::Race::UI {

/// The lights over the grid: they come on while the race is presented, and when they go out it
/// starts.
class RaceStartingLights final : public Engine::Component {
public:
    /// At the beginning of the presentation.
    void Show();

private:
    void TurnOn();
    void TurnOff();
    void Leave();
    void ShowLights(bool areOn);
    Engine::Task<> Skip();

    Engine::Ref<Engine::CanvasGroup> _canvasGroup;
    std::vector<Engine::Ref<Engine::Object>> _startingLights;
    Engine::Event<> _onLightsShown;
    Engine::Event<> _onLightsHidden;
    Engine::Event<> _onSkipped;  // they are on, and soon out
    Engine::Share<HapticData> _data;

    Engine::Share<Timer::CountdownTimer> _showCountdownTimer;  // to the lights
    Engine::Share<Timer::CountdownTimer> _hideCountdownTimer;  // to their end, then to the panel's
    bool _isInPresentation = false;

    BOOST_DESCRIBE_CLASS(RaceStartingLights, (Component), (Show), (),
                         (_canvasGroup, _startingLights, _onLightsShown, _onLightsHidden,
                          _onSkipped, _data))
};

}  // namespace Orvane::Race::UI
