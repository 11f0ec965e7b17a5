/*
 * Points a camera at the bike of the first pilot on the rival's or the player's side. Without a
 * party, a rider or a bike controller, the camera keeps the target it had.
 */
#include "game/menu/onboarding/ParticipantCamera.h"

#include "engine/scene/Register.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/race/parties/IPartyService.h"

namespace Orvane {

REGISTER_COMPONENT(ParticipantCamera);

void ParticipantCamera::Aim() {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (!party) return;
    const Pilot* const rider =
        _participant == Parties::ParticipantType::RIVAL
            ? party->GetRivalParticipantPilot(Teams::TeamSlot::PILOT_A).Rider
            : party->GetPlayerParticipantPilot(Teams::TeamSlot::PILOT_A).Rider;
    if (rider && rider->BikeController()) _camera->Target = &rider->BikeController()->GetObject();
}

}  // namespace Orvane
