/*
 * Changes and counts the entries of the collection, which are found by an ID that
 * GetInventoryItemID builds from item and type. The members that add, remove or level up write
 * Items directly and rely on an Edit around them for saving; UpgradeItem is static and opens that
 * Edit itself, once its checks and the payment have passed. Changes also reach beyond this record:
 * new cards set badges in LocalData, and upgrades count in StatsData and for challenges. Entry
 * pointers lead into Items, so none may be kept over an insertion or removal.
 */
#include "game/records/InventoryData.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Log.h"
#include "game/core/events/EventBus.h"
#include "game/core/events/HeldNotices.h"
#include "game/core/utils/DataUtils.h"
#include "game/core/utils/ListExtensions.h"
#include "game/records/CurrencyData.h"
#include "game/records/Edit.h"
#include "game/records/Keys.h"
#include "game/records/LocalData.h"
#include "game/records/StatsData.h"
#include "game/records/economy/NotEnoughCurrencyEvent.h"
#include "game/records/economy/ProgressReport.h"
#include "game/records/economy/ReportAction.h"
#include "game/records/inventory/ProgressionUtils.h"
#include "game/tables/cards/DrinkDatabase.h"
#include "game/tables/cards/InventoryUtils.h"

namespace Orvane::GameStateSystem {

using InventoryUtils::GetInventoryItemID;
using LocalSave::ChipNotification;

InventoryData::InventoryData() : IGameStateData(Keys::GAME_STATE_INVENTORY) {}

void InventoryData::AddItem(const IInventoryData& item, std::uint32_t amount) {
    if (InventoryItemData* owned = TryGetData(item)) {
        // Here the amount is added to the copies, while the overload below replaces their number.
        // A new entry counts its first copy too: an amount of 1 gives Duplicates 1.
        owned->Duplicates += amount;
    } else {
        Items.push_back({.ID = GetInventoryItemID(item), .Duplicates = amount});
        Announce(item.ID, item.Type());
    }
    // The notice holds the address of the item's signal and not the item, so the item must live
    // until it is delivered.
    Engine::Signal<>* const changed = &item.OnBecomeDirty();
    HeldNotices::Tell(changed, [changed] { changed->Raise(); });
}

void InventoryData::AddItem(DataType type, IDWithLevel item, std::uint32_t duplicates) {
    const std::uint16_t id = Utils::DataUtils::GetItemID(item);
    const std::uint32_t level = Utils::DataUtils::GetLevelFromID(item);
    if (InventoryItemData* owned = TryGetData(id, type)) {
        // An entry at level 3 with 5 copies that is set to level 2 with 8 copies ends at level 3
        // with 8.
        owned->Level = std::max(owned->Level, level);
        owned->Duplicates = duplicates;
    } else {
        Items.push_back(
            {.ID = GetInventoryItemID(id, type), .Level = level, .Duplicates = duplicates});
        Announce(id, type);
    }
    InventoryUtils::ChangeOf(GetInventoryItemID(id, type)).Raise();
}

void InventoryData::Announce(std::uint16_t id, DataType type) const {
    // Badges belong to the settings, so each is an edit of LocalData, apart from the edit of the
    // collection.
    const auto flag = [](ChipNotification card) {
        Edit<LocalData>()->AddChipNotificationFlag(card);
    };
    if (type == DataType::PILOT) flag(ChipNotification::NEW_PILOT);
    if (type == DataType::PART) flag(ChipNotification::NEW_PART);
    if (type != DataType::DRINK) return;
    // The row is looked up only if somebody listens. The notice holds its own pointer to it, but
    // only a plain one to this record.
    if (OnNewDrinkAdded.HasHandlers()) {
        const auto drink = DrinkDatabase::GetInstance()->GetDataByID(id);
        HeldNotices::Tell(drink.get(), [this, drink] { OnNewDrinkAdded.Raise(*drink); });
    }
    flag(ChipNotification::NEW_DRINK);
}

void InventoryData::RemoveItem(std::uint16_t id, DataType type, std::uint32_t quantity) {
    InventoryItemData* owned = TryGetData(id, type);
    if (!owned) return;
    // Taking away at most what is there keeps the unsigned count from wrapping: 5 out of 3 copies
    // leaves 0.
    owned->Duplicates -= std::min(quantity, owned->Duplicates);
    // The pointer is turned into an index for the erase, and is dead afterwards. The card's level
    // is lost with the entry.
    if (owned->Duplicates == 0) Items.erase(Items.begin() + (owned - Items.data()));
}

// Everything that can refuse comes before the payment, and the payment before the edit, so a
// refusal costs no coins and does not save the collection for nothing.
bool InventoryData::UpgradeItem(const IInventoryData& item) {
    const InventoryItemData* owned = Record<InventoryData>().TryGetData(item);
    const std::string type = Engine::EnumName(item.Type());
    if (!owned) {
        Engine::Log::Error(
            fmt::format("[INVENTORY] UpgradeItem: Item with ID {} and type {} not found in "
                        "_inventoryDisplayer.",
                        item.ID, type));
        return false;
    }
    if (ProgressionUtils::IsMaxLevel(owned)) return false;
    if (!ProgressionUtils::HasEnoughDuplicates(owned, item)) return false;

    // Taken while the card still has its old level, from which the price follows.
    const std::uint32_t cost = ProgressionUtils::GetRequiredSoftCurrency(owned, item);
    if (!CurrencyData::TrySpend(CurrencyType::SOFT, cost)) {
        Engine::Log::Error(fmt::format(
            "[INVENTORY] UpgradeItem: Not enough SOFT currency to upgrade item with ID {} and type "
            "{}.",
            item.ID, type));
        // The event carries the whole price, not the part that is missing.
        EventBus<Shop::NotEnoughCurrencyEvent>::Raise(
            {.Cost = {.CurrencyType = CurrencyType::SOFT, .Amount = cost}});
        return false;
    }
    Edit<InventoryData>()->LevelUp(item);
    return true;
}

// Expects an owned card with enough copies, as UpgradeItem has checked: the entry is used without
// a null check, and the subtraction is unsigned.
void InventoryData::LevelUp(const IInventoryData& item) {
    InventoryItemData& card = *TryGetData(item);
    // Must come before the level rises, because the number of copies needed is worked out from the
    // entry as it stands. Unlike in RemoveItem, an entry left with 0 copies stays, and so does its
    // level.
    card.Duplicates -=
        static_cast<std::uint32_t>(ProgressionUtils::GetRequiredDuplicates(&card, item.Rarity));
    ++card.Level;

    using enum Challenges::ChallengeObjective;
    const bool isPilot = item.Type() == DataType::PILOT;
    // Another record with its own edit: it is marked dirty at the end of this statement, before
    // the collection is, unless a caller already has the stats open.
    Edit<StatsData>()->RegisterCardUpgrade();
    Challenges::ReportAction(Challenges::ChallengeAction::Upgrade,
                             isPilot ? Pilot : (item.Type() == DataType::PART ? Part : Any));
    // Reports the level just reached, not the one paid from.
    ReportCard(isPilot ? "RiderLevelUp" : "PartLevelUp", card.Level);
    item.SetDirty();
}

InventoryItemData* InventoryData::TryGetData(std::uint16_t id, DataType type) {
    return Utils::FindBy(Items, GetInventoryItemID(id, type), &InventoryItemData::ID);
}

const InventoryItemData* InventoryData::TryGetData(std::uint16_t id, DataType type) const {
    return Utils::FindBy(Items, GetInventoryItemID(id, type), &InventoryItemData::ID);
}

// Hands out copies: they outlast later changes of Items, but writing to them does not change the
// collection.
std::vector<InventoryItemData> InventoryData::TryGetDatas(DataType type) const {
    std::vector<InventoryItemData> items;
    std::ranges::copy_if(Items, std::back_inserter(items),
                         [&](const InventoryItemData& item) { return item.GetDataType() == type; });
    return items;
}

// Adds up copies, not entries: two cards with 3 and 1 copies give 4, where GetTotalUniqueItems
// counts 2.
std::int32_t InventoryData::GetTotalItems(DataType type) const {
    std::uint32_t copies = 0;
    for (const InventoryItemData& item : TryGetDatas(type))
        copies += item.Duplicates;
    return static_cast<std::int32_t>(copies);
}

// With the default empty list nothing is excluded, and the whole collection is counted.
std::int32_t InventoryData::GetTotalItems(std::span<const DataType> typesToExclude) const {
    std::uint32_t copies = 0;
    for (const InventoryItemData& item : Items)
        if (std::ranges::find(typesToExclude, item.GetDataType()) == typesToExclude.end())
            copies += item.Duplicates;
    return static_cast<std::int32_t>(copies);
}

std::int32_t InventoryData::GetTotalUniqueItems(std::span<const DataType> typesToExclude) const {
    return static_cast<std::int32_t>(std::ranges::count_if(Items, [&](const auto& item) {
        return std::ranges::find(typesToExclude, item.GetDataType()) == typesToExclude.end();
    }));
}

// Each badge is taken off in an edit of its own, so LocalData is marked dirty three times unless a
// caller holds an edit of it open.
void InventoryData::ClearNewItemFlags() {
    using enum ChipNotification;
    for (const ChipNotification flag : {NEW_PILOT, NEW_PART, NEW_DRINK})
        Edit<LocalData>()->RemoveChipNotificationFlag(flag);
}

std::string InventoryData::ToString() const {
    std::string items;
    // The separator is left out while the text is still empty, so two cards give "a, b" and none
    // gives empty brackets. Waiting boosters are not listed.
    for (const InventoryItemData& item : Items)
        items += (items.empty() ? "" : ", ") + item.ToString();
    return "[INVENTORY DATA] Items=[" + items + "]";
}

}  // namespace Orvane::GameStateSystem
