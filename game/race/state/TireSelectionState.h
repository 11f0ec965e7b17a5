#pragma once

#include "game/race/state/State.h"

namespace Orvane::Race {

/// The player fits tyres to his bikes, and ends it.
class TireSelectionState : public State {
protected:
    void OnStateStarted() override;
};

}  // namespace Orvane::Race
