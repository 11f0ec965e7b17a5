#pragma once

#include <optional>

#include "game/records/AllTeamsData.h"
#include "game/records/teams/TeamConfig.h"

namespace Orvane::Matchmaking {

/// Another player's line-up as the game itself could have made it: cards that exist, at levels that
/// they can have, two different riders, and one part of each type. What can't be kept is replaced
/// by the plainest there is.
Teams::TeamConfig CheckedLineUp(Teams::TeamConfig lineUp);
/// The one of his line-ups with which he races, checked. None without a record that holds any.
std::optional<Teams::TeamConfig> SelectedLineUp(const Teams::AllTeamsData* teams);

}  // namespace Orvane::Matchmaking
