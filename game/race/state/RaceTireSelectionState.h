#pragma once

#include "game/race/state/TireSelectionState.h"

namespace Orvane::Race {

/// Before a race: meanwhile the bikes take their places on the grid.
class RaceTireSelectionState final : public TireSelectionState {
protected:
    void OnStateStarted() override;
    void OnStateCompleted() override;
};

}  // namespace Orvane::Race
