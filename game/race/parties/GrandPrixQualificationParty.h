#pragma once

#include "game/race/parties/GrandPrixParty.h"

namespace Orvane::Parties {

/// Everybody rides for his best lap.
class GrandPrixQualificationParty : public GrandPrixParty {
public:
    explicit GrandPrixQualificationParty(std::shared_ptr<GrandPrixData> grandPrix)
        : GrandPrixParty(std::move(grandPrix), GrandPrixSession::QUALIFYING) {}

    const RaceKind& Kind() const override { return RaceKinds::GrandPrixQualifying; }
    bool IsPlayerLeader() const override { return false; }
    std::vector<Pilot*> GetStartingOrder() override { return Party::GetStartingOrder(); }

protected:
    /// By the best lap, then who has none yet, then who is out.
    bool IsAhead(const Vehicle::RacingVehicle& first,
                 const Vehicle::RacingVehicle& second) const override;
};

}  // namespace Orvane::Parties
