#pragma once

#include "engine/ui/Label.h"
#include "game/ui/buttons/TouchButton.h"

namespace Orvane {

/// The end of the season's ladder: wheel tokens for the levels beyond it.
class RacePassSpinBonusDisplayer final : public Engine::Component {
public:
    void RefreshDisplay();
    void ClaimTokens();

private:
    // Each is there in its own state alone.
    Engine::Ref<Engine::Object> _lockedState;
    Engine::Ref<Engine::Object> _unlockedState;
    Engine::Ref<Engine::Label> _spinBonusCounterText;
    Engine::Ref<TouchButton> _claimButton;

    BOOST_DESCRIBE_CLASS(RacePassSpinBonusDisplayer, (Component), (ClaimTokens), (),
                         (_lockedState, _unlockedState, _spinBonusCounterText, _claimButton))
};

}  // namespace Orvane
