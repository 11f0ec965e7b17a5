/*
 * Builds opponents that ride as the championship's teams but are as strong as the participants
 * they were matched with. Teams that can't take part are filtered out, the rest are paired with
 * matched participants, and WithRiders joins a team's riders and bike with the participant's
 * levels, parts and trophies. ReplaceRidersOf works on finished opponents and swaps riders whom
 * the player has too.
 */
#include "game/competition/GrandPrixTeamUtils.h"
#include <algorithm>
#include <set>
#include "game/core/utils/DataUtils.h"
#include "game/core/utils/ListExtensions.h"
#include "game/records/PlayerDataFactory.h"
#include "game/tables/cards/BikeDatabase.h"
#include "game/tables/cards/PilotDatabase.h"

namespace Orvane::GrandPrixTeamUtils {

using Parties::Participant;

std::vector<std::uint16_t> GetOfficialTeamIDs() {
    // The set drops repeats, since a team has several cards, and gives the numbers in rising
    // order. Team 0 is left out.
    std::set<std::uint16_t> ids;
    for (const std::shared_ptr<PilotData>& rider : PilotDatabase::GetInstance()->Items())
        if (rider->TeamID != 0) ids.insert(rider->TeamID);
    return {ids.begin(), ids.end()};
}

namespace {

/// One card for each rider, in the order of the table.
std::vector<std::shared_ptr<PilotData>> RidersOf(std::uint16_t teamID) {
    std::vector<std::shared_ptr<PilotData>> riders;
    for (const std::shared_ptr<PilotData>& card : PilotDatabase::GetInstance()->Items()) {
        if (card->TeamID != teamID) continue;
        // Cards with the same number are one rider. A card of lower rarity takes the place of the
        // one found, so the order stays: number 7 at rarity 3, number 12, then number 7 at rarity
        // 1 give 7 at rarity 1, then 12.
        const auto same = std::ranges::find(riders, card->Number,
                                            [](const auto& rider) { return rider->Number; });
        if (same == riders.end()) {
            riders.push_back(card);
        } else if (card->Rarity < (*same)->Rarity) {
            *same = card;
        }
    }
    return riders;
}

/// A team stays away while it lacks a rider or its bike: only a newer game may know them.
bool StaysAway(std::uint16_t teamID) {
    return RidersOf(teamID).size() < 2 || !Bikes::BikeDatabase::GetInstance()->Find(teamID);
}

}  // namespace

std::array<std::uint16_t, 2> GetOfficialPilotIDs(std::uint16_t teamID) {
    const auto riders = RidersOf(teamID);
    if (riders.size() < 2)
        throw Engine::InvalidOperation(fmt::format(
            "[GRAND PRIX] Official team {0} has {1} rider(s), expected 2.", teamID, riders.size()));
    // A team with more than two riders is represented by its first two in the table.
    return {riders[0]->ID, riders[1]->ID};
}

namespace {

// Levels go by seat: riderA gets the level of the source's pilot A, riderB that of pilot B. The
// source may be the very opponent that is being replaced, as the new participant is complete
// before it is assigned.
Participant WithRiders(std::uint16_t officialTeamID, const Participant& statsSource,
                       std::array<std::uint16_t, 2> riders) {
    const auto [riderA, riderB] = riders;
    const Teams::Team& source = statsSource.Team;
    Teams::TeamConfig config{
        .pilotA_IDLevel = Utils::DataUtils::GetIDWithLevel(riderA, source.PilotA->Level),
        .pilotB_IDLevel = Utils::DataUtils::GetIDWithLevel(riderB, source.PilotB->Level),
        .bike_ID = officialTeamID,
        .bikePart_IDLevels = source.TeamConfig.bikePart_IDLevels,
    };
    return {
        .ID = std::to_string(officialTeamID),
        .Data = GameStateSystem::PlayerDataFactory::CreateSpecificTeamPlayerData(officialTeamID),
        .Team = Teams::Team(std::move(config), source.PilotA->UnlimitedStats,
                            source.PilotB->UnlimitedStats),
        .Trophies = statsSource.Trophies,
        .Type = Parties::ParticipantType::OPPONENT,
    };
}

// A rider has several cards, so his name counts.
std::string NameOf(std::uint16_t riderID) {
    return PilotDatabase::GetInstance()->GetDataByID(riderID)->ShortName;
}

/// The riders of all official teams but those named, with the preferred team's in front. Whose team
/// stays away is free, too.
std::vector<std::uint16_t> FreeRiders(const std::set<std::string>& taken,
                                      std::uint16_t preferredTeam) {
    std::vector<std::uint16_t> teams = GetOfficialTeamIDs();
    // Stable, so the other teams keep their rising order: with 3 preferred, 1, 2, 3, 4 becomes 3,
    // 1, 2, 4.
    std::ranges::stable_partition(teams, [&](std::uint16_t team) { return team == preferredTeam; });
    std::vector<std::uint16_t> riders;
    for (const std::uint16_t team : teams)
        for (const std::shared_ptr<PilotData>& rider : RidersOf(team))
            if (!taken.contains(rider->ShortName)) riders.push_back(rider->ID);
    return riders;
}

}  // namespace

Participant CreateOfficialParticipant(std::uint16_t officialTeamID,
                                      const Participant& statsSource) {
    return WithRiders(officialTeamID, statsSource, GetOfficialPilotIDs(officialTeamID));
}

void ReplaceRidersOf(const Teams::Team& player, std::vector<Participant>& opponents) {
    const std::set<std::string> players = {player.PilotA->Data->ShortName,
                                           player.PilotB->Data->ShortName};
    // The opponents' names are added below, so a substitute can't be someone who already rides in
    // this race.
    std::set<std::string> taken = players;
    for (const Participant& opponent : opponents)
        for (const auto& rider : opponent.Team.Riders())
            taken.insert(rider->Data->ShortName);
    const std::vector<std::uint16_t> free = FreeRiders(taken, player.Bike().Data->ID);
    auto next = free.begin();
    for (Participant& opponent : opponents) {
        std::array riders = {opponent.Team.PilotA->Data->ID, opponent.Team.PilotB->Data->ID};
        bool isChanged = false;
        for (std::uint16_t& rider : riders) {
            // If nobody is free any more, the rider stays. Each entry of the free list is handed
            // out once, as next moves on.
            if (!players.contains(NameOf(rider)) || next == free.end()) continue;
            rider = *next++;
            isChanged = true;
        }
        // The bike's number serves as the team's, so the opponents have to be official teams by
        // now.
        if (isChanged) opponent = WithRiders(opponent.Team.Bike().Data->ID, opponent, riders);
    }
}

std::vector<Participant> CreateRandomOfficialOpponents(
    std::span<const Participant> matchedOpponents, std::uint16_t excludedTeamID) {
    std::vector<std::uint16_t> teams = GetOfficialTeamIDs();
    std::erase(teams, excludedTeamID);
    // Has to come before the loop, because GetOfficialPilotIDs throws for a team with fewer than
    // two riders.
    std::erase_if(teams, StaysAway);
    std::vector<Participant> opponents;
    for (const Participant& matched : matchedOpponents) {
        if (teams.empty()) {
            Engine::Log::Error(
                "[GRAND PRIX] Not enough official teams for all opponents, stopping.");
            break;
        }
        opponents.push_back(CreateOfficialParticipant(Utils::PopRandom(teams), matched));
    }
    return opponents;
}

std::vector<Participant> CreateRankedOfficialOpponents(
    std::vector<Participant> matchedOpponents,
    std::span<const std::uint16_t> officialTeamIDsInOrder) {
    // Scores 50, 80 and 60 with teams 4 and 9 put the 80 in team 4 and the 60 in team 9; the 50 is
    // dropped. Equal scores keep their order.
    std::ranges::stable_sort(matchedOpponents, std::greater(), [](const Participant& participant) {
        return participant.Team.GetScore();
    });
    std::vector<std::uint16_t> teams(officialTeamIDsInOrder.begin(), officialTeamIDsInOrder.end());
    // Teams behind one that stays away move up, so it leaves no gap in the pairing.
    std::erase_if(teams, StaysAway);
    std::vector<Participant> opponents;
    for (std::size_t i = 0; i < std::min(matchedOpponents.size(), teams.size()); ++i)
        opponents.push_back(CreateOfficialParticipant(teams[i], matchedOpponents[i]));
    return opponents;
}

}  // namespace Orvane::GrandPrixTeamUtils
