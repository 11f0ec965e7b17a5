#pragma once

#include "game/race/state/RaceState.h"

namespace Orvane::Race {

/// A timed qualifying: for a while everybody may leave the pits, and the best lap counts.
class TimedSessionState final : public RaceState {
protected:
    void OnStateStarted() override;
    /// Nobody is made to finish: laps and places stay as they are.
    void EndRace() override;

private:
    void GiveControl();
};

}  // namespace Orvane::Race
