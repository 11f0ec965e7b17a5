#pragma once

#include "game/race/stats/CompetitionLevel.h"
#include "game/race/stats/StatsConfig.h"

namespace Orvane::Race {

/// Makes race values of what stands on the cards of riders and parts. There is one for each race.
///
/// Other teams are held near the player's stats, so that a duel is a duel in every series.
class TransferStatsService {
public:
    explicit TransferStatsService(Engine::Share<Parties::Party> party);

    /// Once both bikes are there, and for the player again when his riders have chosen their
    /// drinks. New values take the place of the old ones.
    void Transfer(const Parties::Participant& participant) const;

private:
    const CommonInventoryStatLimiter* LimiterOf(const StatsConfig& config,
                                                std::string_view name) const;
    std::string TransferBike(const Pilot& pilot, bool isPlayer) const;
    std::string TransferPilot(const Pilot& pilot, const Pilot* reference) const;

    const Engine::Share<Parties::Party> _party;
    const CompetitionLevel _level;
};

}  // namespace Orvane::Race
