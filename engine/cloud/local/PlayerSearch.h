#pragma once

#include <vector>

#include "engine/base/DateTime.h"
#include "engine/base/Random.h"
#include "engine/cloud/IPlayerData.h"
#include "engine/cloud/local/Database.h"

namespace Engine::Cloud {

/// All other players who pass; of too many, some at random; sorted; then the part that was asked
/// for.
std::vector<FoundPlayer> SearchPlayers(Database& database, std::int64_t ownAccount,
                                       const PlayerQuery& query, Random random, DateTime now);

}  // namespace Engine::Cloud
