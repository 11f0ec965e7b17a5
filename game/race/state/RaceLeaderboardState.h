#pragma once

#include "game/race/state/State.h"

namespace Orvane::Race {

/// The results are shown until the player goes on.
class RaceLeaderboardState final : public State {};

}  // namespace Orvane::Race
