#pragma once

#include <cstddef>

namespace Orvane {

/// A zone of a weekend's board, from the top.
enum class GrandPrixLeaderboardTier { NONE, GOLD, SILVER, COPPER };

/// Of the entry at that index, among so many.
GrandPrixLeaderboardTier TierOf(std::size_t index, std::size_t count);

}  // namespace Orvane
