#pragma once

#include "game/race/state/TireSelectionState.h"

namespace Orvane::Race {

/// In the tutorial nobody chooses tyres.
class OnboardingRaceTireSelectionState final : public TireSelectionState {
protected:
    void OnStateStarted() override;
};

}  // namespace Orvane::Race
