/*
 * Computes a growing card's stats from its base and weights; levels 0 and 1 leave them unchanged.
 */
#include "game/tables/cards/GrowingCardData.h"

#include "game/tables/cards/StatsCalculator.h"

namespace Orvane {

StatsSystem::StatValues GrowingCardData::GetStatsAt(std::uint32_t level) const {
    return StatsSystem::StatsCalculator::GetCalculatedStats(Stats, StatsWeight, level);
}

}  // namespace Orvane
