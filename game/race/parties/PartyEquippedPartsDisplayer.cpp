/*
 * Passes the parts and stats of a first pilot's bike on for display, either the player's or the
 * rival's, from the party being played.
 */
#include "game/race/parties/PartyEquippedPartsDisplayer.h"

#include "engine/scene/Register.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/SerieParty.h"

namespace Orvane {

REGISTER_COMPONENT(PartyEquippedPartsDisplayer);

Engine::Task<> PartyEquippedPartsDisplayer::Load(bool isPlayer) {
    const auto party = Parties::CurrentParty();
    if (!party) return {};
    const auto duel = Parties::CurrentParty<Parties::SerieParty>();
    // The player is found in any kind of party, the rival only in a SerieParty. Elsewhere he is
    // null, and nothing is displayed.
    const std::shared_ptr<Parties::Participant> participant =
        isPlayer ? party->Player() : (duel ? duel->Rival() : nullptr);
    if (!participant || !participant->Team.PilotA) return {};
    const Bikes::Bike& bike = *participant->Team.PilotA->Bike;
    return DisplayData(bike.PartsIDLevel, bike.Stats);
}

}  // namespace Orvane
