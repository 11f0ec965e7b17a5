#pragma once

#include <memory>
#include <vector>

#include "game/records/teams/Team.h"

namespace Orvane::Matchmaking {

/// Which riders and bikes of the catalogue nobody rides for, or on, in a race yet. A rider has
/// several cards, so his name counts.
class FreeCards {
public:
    FreeCards();

    void Take(const Teams::Team& team);
    bool HasAllOf(const Teams::Team& team) const;

    /// With the last one gone, they begin anew.
    std::uint16_t DrawBike();
    std::shared_ptr<PilotData> DrawRider();

    /// The team with others in place of the riders and the bike that are taken. The riders have the
    /// level and the stats of those whom they replace.
    Teams::Team WithFreeCards(const Teams::Team& team);
    /// The same strength with other riders on another bike.
    Teams::Team Redrawn(const Teams::Team& team);

private:
    using Rider = std::shared_ptr<PilotData>;

    bool Has(const PilotData& rider) const;
    bool Has(const Bikes::BikeData& bike) const;

    std::vector<std::uint16_t> _bikes;
    std::vector<Rider> _riders;  // a card for each
};

}  // namespace Orvane::Matchmaking
