/*
 * Flattens both teams into the order that IsPlayers and the indices of the displays rely on: 0 and
 * 1 are the player's, 2 and 3 the rival's.
 */
#include "game/race_presentation/results/DuelPilots.h"

namespace Orvane::Race::DuelResults {

DuelPilots PilotsOf(const Parties::SerieParty& party) {
    const Teams::Team& player = party.Player()->Team;
    const Teams::Team& rival = party.Rival()->Team;
    return {player.PilotA, player.PilotB, rival.PilotA, rival.PilotB};
}

}  // namespace Orvane::Race::DuelResults
