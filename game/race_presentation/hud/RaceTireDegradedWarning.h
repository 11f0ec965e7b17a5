#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/LocalizedText.h"
#include "game/bike/model/RaceTire.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/tables/cards/PilotData.h"

namespace Orvane::Race::UI {

/// Tells once a race that one of a rider's tyres is worn.
class RaceTireDegradedWarning final : public Engine::Component {
public:
    void ToggleWarning(const PilotData& pilot, const RaceTire& tire);
    /// For something worse.
    void End();

private:
    Engine::Ref<Engine::Animator> _animator;  // with the states "SHOW" and "HIDE"
    Engine::Ref<Engine::LocalizedText> _localizedText;
    float _duration = 6;  // s

    bool _triggered = false;
    Engine::Share<Timer::CountdownTimer> _timer;

    BOOST_DESCRIBE_CLASS(RaceTireDegradedWarning, (Component), (), (),
                         (_animator, _localizedText, _duration))
};

}  // namespace Orvane::Race::UI
