/*
 * Supplies the order in which Party::GetAllParticipantsInOrder sorts the riders of a timed
 * qualifying session.
 */
#include "game/race/parties/GrandPrixQualificationParty.h"

#include "game/bike/vehicle/RacingVehicle.h"

namespace Orvane::Parties {

bool GrandPrixQualificationParty::IsAhead(const Vehicle::RacingVehicle& first,
                                          const Vehicle::RacingVehicle& second) const {
    const auto stage = [](const Vehicle::RacingVehicle& vehicle) {
        return vehicle.IsDNF() ? 2 : vehicle.CurrentLap() >= 2 ? 0 : 1;
    };
    if (stage(first) != stage(second)) return stage(first) < stage(second);
    // Outside stage 0 nobody is ahead, so the stable sort leaves such riders in the participants'
    // order.
    return stage(first) == 0 && first.BestLapTime() < second.BestLapTime();
}

}  // namespace Orvane::Parties
