#pragma once

#include "game/race/parties/Party.h"
#include "game/race/stats/CompetitionLevel.h"

namespace Orvane::Race {

/// Makes race values of the stats of riders and bikes. There is one for each race.
class TransferStatsService {
public:
    explicit TransferStatsService(Engine::Share<Parties::Party> party);

    /// Once both bikes are there, and for the player again when his riders have chosen their
    /// drinks. New values take the place of the old ones.
    void Transfer(const Parties::Participant& participant) const;

private:
    std::string TransferBike(const Pilot& pilot) const;
    std::string TransferPilot(const Pilot& pilot) const;

    const Engine::Share<Parties::Party> _party;
    const CompetitionLevel _level;
};

}  // namespace Orvane::Race
