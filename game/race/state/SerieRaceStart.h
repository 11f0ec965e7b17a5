#pragma once

#include "game/race/state/State.h"

namespace Orvane::Race {

/// Makes sure that a duel is one.
class SerieRaceStart final : public State {
protected:
    void OnStateStarted() override;
};

}  // namespace Orvane::Race
