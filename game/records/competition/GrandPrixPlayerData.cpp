/*
 * Answers questions about the saved results of one weekend, above all who starts where. The
 * starting grid is rebuilt from the qualifying: each saved team is matched with a participant, its
 * two riders are collected with their positions, and the whole is sorted. HasStartingGrid has to
 * be true before the grid or the team order is asked for, as both read the qualifying result
 * without checking it.
 */
#include "game/records/competition/GrandPrixPlayerData.h"

#include <fmt/format.h>

#include <algorithm>

#include "game/records/Edit.h"
#include "game/records/GrandPrixRacePassPlayerData.h"
#include "game/records/competition/GrandPrixSessions.h"
#include "game/records/competition/Participant.h"
#include "game/tables/competition/GrandPrixData.h"

namespace Orvane {

using Parties::Participant;

namespace {

struct Place {
    std::uint32_t Position;
    Engine::Share<Pilot> Rider;
};

// The saved Slot picks the rider, not whether the result is stored as A or B.
void AddRiders(std::vector<Place>& grid, const GrandPrixTeamResult& result,
               const Teams::Team& team) {
    for (const GrandPrixPilotResult& rider : {result.PilotAResult, result.PilotBResult})
        grid.push_back({rider.Position, rider.Slot == 0 ? team.PilotA : team.PilotB});
}

}  // namespace

GrandPrixPlayerData::GrandPrixPlayerData(const GrandPrixData& grandPrix) : ID(grandPrix.ID) {}

// The pass is created on the first request, even though the method is const; later calls return
// the same one.
const GameStateSystem::GrandPrixRacePassPlayerData& GrandPrixPlayerData::GetRacePass() const {
    if (!RacePass)
        WithoutSaving(*this).RacePass =
            std::make_shared<GameStateSystem::GrandPrixRacePassPlayerData>(ID);
    return *RacePass;
}

bool GrandPrixPlayerData::HasStartingGrid() const {
    return QualifyingPlayerResultData && !QualifyingPlayerResultData->OpponentsTeamsResults.empty();
}

std::vector<std::uint16_t> GrandPrixPlayerData::GetOfficialTeamIDsByQualifyingRank() const {
    // A copy, so that sorting leaves the saved order alone. A team counts by its better rider:
    // places 3 and 9 come before 4 and 5.
    std::vector<GrandPrixTeamResult> teams = QualifyingPlayerResultData->OpponentsTeamsResults;
    std::ranges::stable_sort(teams, {}, &GrandPrixTeamResult::BestPosition);
    std::vector<std::uint16_t> ids;
    for (const GrandPrixTeamResult& team : teams)
        ids.push_back(team.PilotAResult.OfficialTeamID);
    return ids;
}

std::optional<std::vector<Engine::Share<Pilot>>> GrandPrixPlayerData::GetStartingGrid(
    std::span<const Participant> participants) const {
    const auto isPlayer = [](const Participant& participant) {
        return participant.Type == Parties::ParticipantType::PLAYER;
    };
    const auto player = std::ranges::find_if(participants, isPlayer);
    if (player == participants.end()) return {};

    std::vector<Place> grid;
    AddRiders(grid, QualifyingPlayerResultData->PlayerTeamResult, player->Team);
    for (const GrandPrixTeamResult& result : QualifyingPlayerResultData->OpponentsTeamsResults) {
        const auto team = std::ranges::find_if(participants, [&](const Participant& participant) {
            // An opponent is known by the ID of his bike's data, which has to equal the saved team
            // ID.
            return !isPlayer(participant) &&
                   participant.Team.Bike().Data->ID == result.PilotAResult.OfficialTeamID;
        });
        if (team == participants.end()) return {};
        AddRiders(grid, result, team->Team);
    }
    // Catches participants who were not in the qualifying: three of them need six riders, but the
    // player and one saved opponent give only four.
    if (grid.size() != 2 * participants.size()) return {};

    std::ranges::stable_sort(grid, {}, &Place::Position);
    std::vector<Engine::Share<Pilot>> riders;
    for (const Place& place : grid)
        riders.push_back(place.Rider);
    return riders;
}

std::uint32_t GrandPrixPlayerData::GetAttempts(std::optional<GrandPrixSession> session) const {
    if (!session) return QualifyingAttempts + SprintAttempts + MainRaceAttempts;
    // The session's row holds a pointer to the member that counts its attempts.
    return this->*GrandPrixSessions[*session].Attempts;
}

std::string GrandPrixPlayerData::ToString() const {
    return fmt::format("[SERIE TROPHY DATA] (ID: {0})", ID);
}

}  // namespace Orvane
