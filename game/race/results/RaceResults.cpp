/*
 * Gathers one result per team and ranks them by their standings. Positions are given only by the
 * sort, so it has to follow the last team added.
 */
#include "game/race/results/RaceResults.h"

#include <algorithm>

#include "game/records/competition/Participant.h"

namespace Orvane::Race {

RaceResults::RaceResults(std::shared_ptr<Parties::Participant> player)
    : _player(std::move(player)) {}
RaceResults::~RaceResults() = default;

void RaceResults::AddTeamResult(TeamResult result) {
    _teamResults.push_back(std::move(result));
}

void RaceResults::SortByTotalScore() {
    std::ranges::stable_sort(_teamResults, [](const TeamResult& a, const TeamResult& b) {
        return a.Standing().Beats(b.Standing());
    });
    int position = 0;
    for (TeamResult& result : _teamResults)
        result.Position = ++position;
}

// The pointer leads into the vector: adding a team may leave it dangling, and sorting may put
// another team behind it.
const TeamResult* RaceResults::ResultOf(
    const std::shared_ptr<Parties::Participant>& participant) const {
    const auto result = std::ranges::find(_teamResults, participant, &TeamResult::Participant);
    // A null participant finds nothing, even if some result has none set.
    return participant && result != _teamResults.end() ? &*result : nullptr;
}

}  // namespace Orvane::Race
