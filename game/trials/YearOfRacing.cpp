/*
 * Swaps the riders and parts that a player holds for those of the debug inventory, all at one
 * level and with the same number of duplicates, then gives him results for 26 weekends. The
 * results are computed from the weekend's number and not drawn by chance, so that each run fills
 * in the same ones.
 */
#include "game/trials/YearOfRacing.h"

#include "game/records/Edit.h"
#include "game/records/GrandPrixPlayerDatas.h"
#include "game/records/Inventory.h"
#include "game/records/inventory/InventoryFactory.h"

namespace Orvane::GameStateSystem {
namespace {

constexpr std::uint16_t Weekends = 26;
constexpr std::uint16_t Opponents = 11;  // teams
constexpr int CardLevel = 7;
constexpr int CardCopies = 31;

GrandPrixRaceResultData ResultOfSession(std::uint16_t seed) {
    const auto result = [&](std::uint16_t team, std::int32_t slot) {
        // Team 0, the player's, gets places 1 and 2, and team 11 gets 23 and 24, so no place is
        // given twice.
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
    GrandPrixRaceResultData session{.PlayerTeamResult = team(0)};
    for (std::uint16_t id = 1; id <= Opponents; ++id)
        session.OpponentsTeamsResults.push_back(team(id));
    return session;
}

}  // namespace

void AddYearOfRacing(GameState& state) {
    Edit collection(*state.Inventory->Data);
    // The old cards go first, or one that he already owned would be in the list twice.
    std::erase_if(collection->Items, [](const InventoryItemData& card) {
        return card.GetDataType() == DataType::PILOT || card.GetDataType() == DataType::PART;
    });
    const auto all = InventoryFactory::CreateDefaultDebugInventory();
    for (const InventoryItemData& card : all->Data->Items)
        collection->Items.push_back({.ID = card.ID, .Level = CardLevel, .Duplicates = CardCopies});

    Edit weekends(*state.GrandPrixPlayerDatas);
    for (std::uint16_t id = 0; id < Weekends; ++id) {
        // Makes sure of the entry that the next line dereferences.
        weekends->GetOrCreateGrandPrixPlayerData(id);
        GrandPrixPlayerData& weekend = *weekends->GetGrandPrixPlayerDataByID(id);
        weekend.QualifyingPlayerResultData = ResultOfSession(id);
        // The shifted seed gives the sessions different lap times: in weekend 0 the first place
        // has 61.551, 61.868 and 62.185.
        weekend.SprintPlayerResultData = ResultOfSession(id + 1);
        weekend.MainRacePlayerResultData = ResultOfSession(id + 2);
    }
}

}  // namespace Orvane::GameStateSystem
