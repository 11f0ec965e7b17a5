#pragma once

#include <vector>

#include "engine/base/Random.h"
#include "engine/cloud/IPlayerData.h"
#include "engine/cloud/local/Database.h"

namespace Engine::Cloud {

/// Those of the keys that exist, in their order.
Items ReadItems(Database& database, std::int64_t account, Access access,
                const std::vector<std::string>& keys);

/// All other players who pass; of too many, some at random; sorted; then the part that was asked
/// for.
std::vector<FoundPlayer> SearchPlayers(Database& database, std::int64_t ownAccount,
                                       const PlayerQuery& query, Random random);

}  // namespace Engine::Cloud
