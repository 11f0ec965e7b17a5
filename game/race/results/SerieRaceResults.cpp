/*
 * Decides a duel by comparing the standings of player and rival alone; the other teams' results
 * don't matter here, nor does the sort.
 */
#include "game/race/results/SerieRaceResults.h"

#include "engine/base/Error.h"
#include "game/records/competition/Participant.h"

namespace Orvane::Race {

SerieRaceResults::SerieRaceResults(std::shared_ptr<Parties::Participant> player,
                                   std::shared_ptr<Parties::Participant> rival)
    : RaceResults(std::move(player)), _rival(std::move(rival)) {}
SerieRaceResults::~SerieRaceResults() = default;

bool SerieRaceResults::IsPlayerWinner() const {
    const TeamResult* const player = PlayerTeamResult();
    const TeamResult* const rival = RivalTeamResult();
    if (!player || !rival)
        throw Engine::InvalidOperation("PlayerTeamResult or RivalTeamResult is not set.");
    // With equal points, places 2 and 7 beat 4 and 5: both sum to 9, but 2 is the best. A full tie
    // is no win.
    return player->Standing().Beats(rival->Standing());
}

}  // namespace Orvane::Race
