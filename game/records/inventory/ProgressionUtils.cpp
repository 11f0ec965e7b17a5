/*
 * Works out what a card's next level costs in duplicates and coins, and whether the player can pay
 * it. The costs come from one table, read on first use and dropped when the remote configs change;
 * NextStep picks the row above the card's level and then the entry for its rarity. The questions
 * build on each other: CanUpgrade asks IsUpgradable and then HasEnoughSoft, and these rest on the
 * two required amounts.
 */
#include "game/records/inventory/ProgressionUtils.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>

#include "engine/base/Log.h"
#include "engine/scene/Application.h"
#include "game/core/constants/K.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/core/service/ForOneGame.h"
#include "game/records/CurrencyData.h"
#include "game/records/GameState.h"
#include "game/records/IGameStateService.h"
#include "game/records/Inventory.h"
#include "game/records/Keys.h"
#include "game/tables/cards/PilotDatabase.h"
#include "game/tables/cards/ProgressionData.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane::ProgressionUtils {
namespace {

using GameStateSystem::GameState;
using Table = std::vector<ProgressionData>;

// Empty means not read yet, whereas a table without rows has been read and had nothing to give.
std::optional<Table>& TheTable() {
    static const ForOneGame<std::optional<Table>> table;
    return *table;
}

/// Read on first use; a table that is missing has no rows.
const Table& Progression() {
    // Rows are handed out by reference, so neither they nor a step found in them may be kept
    // across a config update, which destroys the table.
    std::optional<Table>& table = TheTable();
    if (table) return *table;
    static const ForOneGame<Engine::Subscription> listens;
    // Each reload passes here again; without removing the earlier subscription they would pile up.
    listens->Remove();
    *listens = DataLoadingHelper::RemoteData()->OnConfigsUpdated.Add([] { TheTable().reset(); });
    // The empty fallback is stored too, so a missing table is not looked for again until the
    // configs change.
    table = DataLoadingHelper::LoadDataOneByOne<Table, ProgressionData>(Keys::PROGRESSION_DATA)
                .value_or(Table());
    return *table;
}

/// None when the table has no such level or nothing for that rarity.
const RarityProgressionData* NextStep(const InventoryItemData& item, Rarity rarity) {
    // Rows are keyed by the level they lead to: a card at level 4 pays what row 5 says.
    const auto row = std::ranges::find(Progression(), static_cast<std::int32_t>(item.Level + 1),
                                       &ProgressionData::Level);
    return row == Progression().end() ? nullptr : row->ProgressionByRarity.Find(rarity);
}

}  // namespace

bool IsMaxLevel(const InventoryItemData* item) {
    return item && item->Level >= K::MAX_STATS_LEVEL;
}

std::int32_t GetRequiredDuplicates(const InventoryItemData* item, Rarity rarity) {
    if (!item) return 0;
    if (const RarityProgressionData* step = NextStep(*item, rarity)) return step->Duplicates;
    // At the top level a missing row is expected, so it is not logged.
    if (!IsMaxLevel(item))
        Engine::Log::Error(fmt::format(
            "[PROGRESSION] GetRequiredDuplicates: No progression data found for level {}.",
            item->Level + 1));
    return 0;
}

std::uint32_t GetRequiredSoftCurrency(const InventoryItemData* item, const IInventoryData& data) {
    if (!item) return 0;
    // The product is cut to whole coins: a cost of 150 with an inflation of 1.25 gives 187.5, so
    // 187.
    if (const RarityProgressionData* step = NextStep(*item, data.Rarity))
        return static_cast<std::uint32_t>(GetCostInflation(data.SerieID) *
                                          static_cast<float>(step->Cost));
    Engine::Log::Error(
        fmt::format("[PROGRESSION] GetRequiredSoftCurrency: No progression data found for level {} "
                    "and rarity {}.",
                    item->Level + 1, Engine::EnumName(data.Rarity)));
    return 0;
}

bool HasEnoughDuplicates(const InventoryItemData* item, const IInventoryData& data) {
    const std::int32_t required = GetRequiredDuplicates(item, data.Rarity);
    // A requirement of 0 means that there is no card or no next step, so it counts as not enough.
    // This also keeps a null item from being read.
    return required > 0 && item->Duplicates >= static_cast<std::uint32_t>(required);
}

bool HasEnoughSoft(const InventoryItemData* item, const IInventoryData& data) {
    // The price for no card is 0, which must not pass for affordable.
    if (!item) return false;
    return Record<CurrencyData>().HasEnough(CurrencyType::SOFT,
                                            GetRequiredSoftCurrency(item, data));
}

bool IsUpgradable(const InventoryItemData* item, const IInventoryData& data) {
    return item && !IsMaxLevel(item) && HasEnoughDuplicates(item, data);
}

bool CanUpgrade(const InventoryItemData* item, const IInventoryData& data) {
    // The order matters: at the top level the price is not asked for, which would log an error.
    return IsUpgradable(item, data) && HasEnoughSoft(item, data);
}

// Works on its own copy of the item, spending duplicates level by level and leaving coins aside.
// With 12 copies at level 1 and steps of 2, 4 and 10, it lists two prices: 12 - 2 = 10, 10 - 4 =
// 6, and 6 is short of 10.
std::vector<std::uint32_t> GetPricesWithinCopies(InventoryItemData item,
                                                 const IInventoryData& data) {
    std::vector<std::uint32_t> prices;
    for (; IsUpgradable(&item, data); ++item.Level) {
        prices.push_back(GetRequiredSoftCurrency(&item, data));
        // Must come before the level rises, as the requirement is that of the current step.
        // IsUpgradable has just checked it, so the subtraction can't wrap.
        item.Duplicates -= static_cast<std::uint32_t>(GetRequiredDuplicates(&item, data.Rarity));
    }
    return prices;
}

// The series must have a row in the table.
float GetCostInflation(std::uint16_t serieID) {
    return SerieDatabase::GetInstance()->GetDataByID(serieID)->CostInflation;
}

float GetRewardInflation(std::uint16_t serieID) {
    return SerieDatabase::GetInstance()->GetDataByID(serieID)->RewardInflation;
}

const InventoryItemData* GetInventoryItemData(const IInventoryData& data) {
    // Before the game state service is there, a card counts as not owned instead of failing.
    if (!Service::ServiceLocator::Current().Has<GameStateSystem::IGameStateService>())
        return nullptr;
    const auto& inventory = GameState::Current().Inventory;
    return inventory ? inventory->Data->TryGetData(data) : nullptr;
}

std::uint32_t GetLevel(const IInventoryData& data) {
    const InventoryItemData* item = GetInventoryItemData(data);
    return item ? item->Level : 1;
}

StatsSystem::StatValues GetStats(const IInventoryData& data) {
    return data.GetStatsAt(GetLevel(data));
}

StatsSystem::StatValues GetStatsAtNextLevel(const IInventoryData& data) {
    // For a card that is not owned this is level 2, as GetLevel answers 1.
    return data.GetStatsAt(GetLevel(data) + 1);
}

std::uint16_t GetTeamIdFromPilotId(std::uint16_t pilotId) {
    return PilotDatabase::GetInstance()->GetDataByID(pilotId)->TeamID;
}

}  // namespace Orvane::ProgressionUtils
