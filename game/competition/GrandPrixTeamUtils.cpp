#include "game/competition/GrandPrixTeamUtils.h"
#include <algorithm>
#include <set>
#include "game/cards/PilotDatabase.h"
#include "game/core/utils/DataUtils.h"
#include "game/core/utils/ListExtensions.h"
#include "game/gamestate/PlayerDataFactory.h"

namespace Orvane::GrandPrixTeamUtils {

using Parties::Participant;

std::vector<std::uint16_t> GetOfficialTeamIDs() {
    std::set<std::uint16_t> ids;
    for (const std::shared_ptr<PilotData>& rider : PilotDatabase::GetInstance()->Items())
        if (rider->TeamID != 0) ids.insert(rider->TeamID);
    return {ids.begin(), ids.end()};
}

std::array<std::uint16_t, 2> GetOfficialPilotIDs(std::uint16_t teamID) {
    // One card for each rider, in the order of the table.
    std::vector<std::shared_ptr<PilotData>> riders;
    for (const std::shared_ptr<PilotData>& card : PilotDatabase::GetInstance()->Items()) {
        if (card->TeamID != teamID) continue;
        const auto same = std::ranges::find(riders, card->Number,
                                            [](const auto& rider) { return rider->Number; });
        if (same == riders.end()) {
            riders.push_back(card);
        } else if (card->Rarity < (*same)->Rarity) {
            *same = card;
        }
    }
    if (riders.size() < 2)
        throw Engine::InvalidOperation(fmt::format(
            "[GRAND PRIX] Official team {0} has {1} rider(s), expected 2.", teamID, riders.size()));
    return {riders[0]->ID, riders[1]->ID};
}

Participant CreateOfficialParticipant(std::uint16_t officialTeamID,
                                      const Participant& statsSource) {
    const auto [riderA, riderB] = GetOfficialPilotIDs(officialTeamID);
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
        .Team = Teams::Team(std::move(config), source.PilotA->GetRiderStats(),
                            source.PilotB->GetRiderStats()),
        .Trophies = statsSource.Trophies,
        .Type = Parties::ParticipantType::OPPONENT,
    };
}

std::vector<Participant> CreateRandomOfficialOpponents(
    std::span<const Participant> matchedOpponents, std::uint16_t excludedTeamID) {
    std::vector<std::uint16_t> teams = GetOfficialTeamIDs();
    std::erase(teams, excludedTeamID);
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
    std::ranges::stable_sort(matchedOpponents, std::greater(), [](const Participant& participant) {
        return participant.Team.GetScore();
    });
    std::vector<Participant> opponents;
    for (std::size_t i = 0; i < std::min(matchedOpponents.size(), officialTeamIDsInOrder.size());
         ++i)
        opponents.push_back(
            CreateOfficialParticipant(officialTeamIDsInOrder[i], matchedOpponents[i]));
    return opponents;
}

}  // namespace Orvane::GrandPrixTeamUtils
