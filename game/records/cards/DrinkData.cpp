/*
 * A drink's score is the sum of its stats.
 */
#include "game/records/cards/DrinkData.h"

#include "game/records/stats/StatsUtils.h"

namespace Orvane {

std::uint32_t DrinkData::GetScore() const {
    return StatsSystem::StatsUtils::Sum(Stats);
}

}  // namespace Orvane
