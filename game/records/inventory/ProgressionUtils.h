#pragma once

#include <vector>

#include "game/records/inventory/InventoryItemData.h"
#include "game/tables/cards/IInventoryData.h"

/// What upgrades cost. Cards that the player does not own can't be upgraded: for them every answer
/// is no or nothing.
namespace Orvane::ProgressionUtils {

using GameStateSystem::InventoryItemData;

bool IsMaxLevel(const InventoryItemData* item);
/// For the next level; 0 when there is none.
std::int32_t GetRequiredDuplicates(const InventoryItemData* item, Rarity rarity);
std::uint32_t GetRequiredSoftCurrency(const InventoryItemData* item, const IInventoryData& data);
bool HasEnoughDuplicates(const InventoryItemData* item, const IInventoryData& data);
bool HasEnoughSoft(const InventoryItemData* item, const IInventoryData& data);
/// Whatever it costs.
bool IsUpgradable(const InventoryItemData* item, const IInventoryData& data);
bool CanUpgrade(const InventoryItemData* item, const IInventoryData& data);
/// In coins, of each further level that the copies allow.
std::vector<std::uint32_t> GetPricesWithinCopies(InventoryItemData item,
                                                 const IInventoryData& data);

/// Factors of a series on prices and on rewards.
float GetCostInflation(std::uint16_t serieID);
float GetRewardInflation(std::uint16_t serieID);

/// Of the player's own card; none when he does not own it.
const InventoryItemData* GetInventoryItemData(const IInventoryData& data);
/// 1 when he does not own it.
std::uint32_t GetLevel(const IInventoryData& data);
/// At that level, and at the next one.
StatsSystem::StatValues GetStats(const IInventoryData& data);
StatsSystem::StatValues GetStatsAtNextLevel(const IInventoryData& data);
std::uint16_t GetTeamIdFromPilotId(std::uint16_t pilotId);

}  // namespace Orvane::ProgressionUtils
