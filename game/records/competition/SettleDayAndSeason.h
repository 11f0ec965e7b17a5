#pragma once

#include "engine/base/Task.h"

namespace Orvane::GameStateSystem {

/// Ends the day that is over, and then the season, so that what is booked next counts for the new
/// ones. A season's end may wait for the network, and fails without it; the next call tries again.
Engine::Task<> SettleDayAndSeason();

}  // namespace Orvane::GameStateSystem
