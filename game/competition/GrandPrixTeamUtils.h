#pragma once

#include <array>
#include <span>
#include "game/records/competition/Participant.h"

namespace Orvane::GrandPrixTeamUtils {

// The championship's own teams. A team's number is also that of its bike and its picture.

std::vector<std::uint16_t> GetOfficialTeamIDs();
/// The plain cards of its two riders. Fails for a team that has fewer.
std::array<std::uint16_t, 2> GetOfficialPilotIDs(std::uint16_t teamID);

/// An official team that is as strong as the matched opponent.
Parties::Participant CreateOfficialParticipant(std::uint16_t officialTeamID,
                                               const Parties::Participant& statsSource);
/// Each opponent as another team, as long as there are teams.
std::vector<Parties::Participant> CreateRandomOfficialOpponents(
    std::span<const Parties::Participant> matchedOpponents, std::uint16_t excludedTeamID);
/// The strongest opponent as the first of these teams, and so on.
std::vector<Parties::Participant> CreateRankedOfficialOpponents(
    std::vector<Parties::Participant> matchedOpponents,
    std::span<const std::uint16_t> officialTeamIDsInOrder);
/// Nobody rides for two teams in one race: who rides for the player is replaced in his own team by
/// a rider who is free, first by one of the player's bike's team.
void ReplaceRidersOf(const Teams::Team& player, std::vector<Parties::Participant>& opponents);

}  // namespace Orvane::GrandPrixTeamUtils
