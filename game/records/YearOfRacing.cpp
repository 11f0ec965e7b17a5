/*
 * Fills a game state with a large, repeatable set of records: an inventory of 199 cards and 26
 * race weekends with three sessions each. No chance is involved, since places and lap times follow
 * from the team, the slot and a seed made from the weekend's number. The items owned before are
 * thrown away.
 */
#include "game/records/YearOfRacing.h"

#include "game/records/GrandPrixPlayerDatas.h"
#include "game/records/Inventory.h"
#include "game/records/InventoryUtils.h"

namespace Orvane::GameStateSystem {
namespace {

constexpr std::uint16_t Weekends = 26;
constexpr std::uint16_t Opponents = 11;  // teams

GrandPrixRaceResultData ResultOfSession(std::uint16_t seed) {
    const auto result = [&](std::uint16_t team, std::int32_t slot) {
        // Two places for each team, without gaps: team 0 gets 1 and 2, team 11 gets 23 and 24.
        const auto place = static_cast<std::uint32_t>(team * 2 + slot + 1);
        return GrandPrixPilotResult{
            .OfficialTeamID = team,
            .Slot = slot,
            .Position = place,
            .BestLapTime = 61.234f + 0.317f * static_cast<float>(place + seed)};
    };
    const auto team = [&](std::uint16_t id) {
        return GrandPrixTeamResult{.PilotAResult = result(id, 0), .PilotBResult = result(id, 1)};
    };
    // The player's team is number 0 and so takes the first two places; the opponents are 1 to 11,
    // with Opponents itself included.
    GrandPrixRaceResultData session{.PlayerTeamResult = team(0)};
    for (std::uint16_t id = 1; id <= Opponents; ++id)
        session.OpponentsTeamsResults.push_back(team(id));
    return session;
}

}  // namespace

void AddYearOfRacing(GameState& state) {
    // Both ends of a range belong to it: 96 pilots, 78 parts, 12 drinks and 13 pictures.
    const struct {
        DataType Type;
        std::uint16_t First;
        std::uint16_t Last;
    } cards[] = {{DataType::PILOT, 1, 96},
                 {DataType::PART, 100, 177},
                 {DataType::DRINK, 1, 12},
                 {DataType::PROFILE_PICTURE, 0, 12}};
    Change(*state.Inventory->Data, [&](auto& collection) {
        // Without this the new cards would be added to those already there and could appear twice.
        collection.Items.clear();
        for (const auto& [type, first, last] : cards)
            for (std::uint16_t id = first; id <= last; ++id)
                collection.Items.push_back({.ID = InventoryUtils::GetInventoryItemID(id, type),
                                            .Level = 7,
                                            .Duplicates = 31});
    });
    Change(*state.GrandPrixPlayerDatas, [](auto& weekends) {
        for (std::uint16_t id = 0; id < Weekends; ++id) {
            // Creates the entry first, so that the lookup in the next line has something to find
            // before its result is dereferenced.
            weekends.GetOrCreateGrandPrixPlayerData(id);
            GrandPrixPlayerData& weekend = *weekends.GetGrandPrixPlayerDataByID(id);
            // The seeds overlap, so the sessions of one weekend differ by 0.317 seconds a lap. In
            // weekend 0 the first pilot's best laps are about 61.551, 61.868 and 62.185.
            weekend.QualifyingPlayerResultData = ResultOfSession(id);
            weekend.SprintPlayerResultData = ResultOfSession(id + 1);
            weekend.MainRacePlayerResultData = ResultOfSession(id + 2);
        }
    });
}

}  // namespace Orvane::GameStateSystem
