/*
 * Picks one side's bike from the current party and passes its parts and stats to the inherited
 * display, or does nothing if that side has no bike to show.
 */
#include "game/competition/matchmaking/PartyEquippedPartsDisplayer.h"

#include "engine/scene/Register.h"
#include "game/race/parties/IPartyService.h"

namespace Orvane {

REGISTER_COMPONENT(PartyEquippedPartsDisplayer);

Engine::Task<> PartyEquippedPartsDisplayer::Load(bool isPlayer) {
    const auto party = Parties::CurrentParty();
    if (!party) return {};
    const std::shared_ptr<Parties::Participant>& participant =
        isPlayer ? party->Player() : party->Rival();
    // The bike is asked for only once both the participant and his first pilot are known to exist.
    if (!participant || !participant->Team.PilotA) return {};
    const Bikes::Bike& bike = participant->Team.Bike();
    return DisplayData(bike.PartsIDLevel, bike.Stats);
}

}  // namespace Orvane
