#pragma once

#include "game/race/state/TireSelectionState.h"

namespace Orvane::Race {

/// Before a timed qualifying, in the pits.
class TimedSessionTireSelectionState final : public TireSelectionState {
protected:
    void OnStateStarted() override;
    void OnStateCompleted() override;
};

}  // namespace Orvane::Race
