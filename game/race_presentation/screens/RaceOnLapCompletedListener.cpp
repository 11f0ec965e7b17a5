/*
 * Passes the completed laps of the rider in the player's slot A on to an event without arguments.
 */
#include "game/race_presentation/screens/RaceOnLapCompletedListener.h"

#include "engine/scene/Register.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/race/parties/IPartyService.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceOnLapCompletedListener);

void RaceOnLapCompletedListener::Setup() {
    // A party must be current by now. A missing rider or bike merely leaves nothing to listen to.
    const Pilot* const rider =
        Parties::CurrentParty()->GetPlayerParticipantPilot(Teams::TeamSlot::PILOT_A).Rider;
    if (!rider || !rider->BikeController()) return;
    rider->BikeController()->RacingVehicle().OnLapCompleted.Add(
        *this, [this](Vehicle::RacingVehicle&) { OnLapCompleted.Raise(); });
}

}  // namespace Orvane::Race
