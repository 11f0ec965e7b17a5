/*
 * Scores a drink by the sum of its stats.
 */
#include "game/tables/cards/DrinkData.h"

#include "game/tables/cards/StatsUtils.h"

namespace Orvane {

std::uint32_t DrinkData::GetScore() const {
    return StatsSystem::StatsUtils::Sum(Stats);
}

}  // namespace Orvane
