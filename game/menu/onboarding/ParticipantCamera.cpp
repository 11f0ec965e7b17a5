#include "game/menu/onboarding/ParticipantCamera.h"

#include "engine/scene/Register.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/SerieParty.h"
#include "game/race/vehicle/BikeControllerComponent.h"

namespace Orvane {

REGISTER_COMPONENT(ParticipantCamera);

void ParticipantCamera::Aim() {
    const auto duel = Parties::CurrentParty<Parties::SerieParty>();
    if (!duel) return;
    const Pilot* const rider = _participant == Parties::ParticipantType::RIVAL
                                   ? duel->GetRivalParticipantPilot(0).Rider
                                   : duel->GetPlayerParticipantPilot(0).Rider;
    if (rider && rider->BikeController()) _camera->Target = &rider->BikeController()->GetObject();
}

}  // namespace Orvane
