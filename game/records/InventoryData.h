#pragma once

#include <memory>
#include <span>
#include <utility>
#include <vector>

#include "game/core/utils/DataUtils.h"
#include "game/records/IGameStateData.h"
#include "game/records/inventory/InventoryItemData.h"
#include "game/records/inventory/WaitingBoosterData.h"
#include "game/tables/cards/IInventoryData.h"

namespace Orvane {
class DrinkData;
}

namespace Orvane::GameStateSystem {

/// The player's collection.
class InventoryData : public IGameStateData {
public:
    InventoryData();

    std::vector<InventoryItemData> Items;  // in the order in which they came
    /// Saved with the cards, so that a pack goes and its cards come in one write. The last one is
    /// opened first.
    std::vector<WaitingBoosterData> WaitingBoosters;

    mutable Engine::Signal<DrinkData&> OnNewDrinkAdded;

    /// New cards begin at level 1 and set a badge.
    void AddItem(const IInventoryData& item, std::uint32_t amount);
    /// Sets an entry: it keeps the higher level, and has so many copies from here on.
    void AddItem(DataType type, IDWithLevel item, std::uint32_t duplicates);
    /// The entry goes with its last copy.
    void RemoveItem(const IInventoryData& item, std::uint32_t quantity) {
        RemoveItem(item.ID, item.Type(), quantity);
    }
    void RemoveItem(std::uint16_t id, DataType type, std::uint32_t quantity);
    /// One level up, for coins and copies. False when one of them is missing, or at the last level.
    static bool UpgradeItem(const IInventoryData& item);

    /// None when the player does not own it. It holds until a card comes or goes.
    InventoryItemData* TryGetData(std::uint16_t id, DataType type);
    const InventoryItemData* TryGetData(std::uint16_t id, DataType type) const;
    InventoryItemData* TryGetData(const IInventoryData& item) {
        return TryGetData(item.ID, item.Type());
    }
    const InventoryItemData* TryGetData(const IInventoryData& item) const {
        return TryGetData(item.ID, item.Type());
    }
    bool HasItem(std::uint16_t id, DataType type) const { return TryGetData(id, type); }
    bool HasItem(const IInventoryData& item) const { return TryGetData(item); }

    std::vector<InventoryItemData> TryGetDatas(DataType type) const;
    /// The owned cards of one catalogue, with their rows. Those that were taken out of it are still
    /// his, but there is nothing to show of them:
    ///     for (const auto& [pilot, owned] : inventory.TryGetItems<PilotDatabase>())
    template <class TDatabase>
    auto TryGetItems() const {
        const auto database = TDatabase::GetInstance();
        std::vector<std::pair<typename TDatabase::Row, InventoryItemData>> items;
        if (database->IsEmpty()) return items;
        for (const InventoryItemData& item : TryGetDatas(database->Items().front()->Type()))
            if (auto row = database->Find(item.GetOriginalID()))
                items.emplace_back(std::move(row), item);
        return items;
    }

    /// Copies of all cards of a kind, or of all kinds but these.
    std::int32_t GetTotalItems(DataType type) const;
    std::int32_t GetTotalItems(std::span<const DataType> typesToExclude = {}) const;
    std::int32_t GetTotalUniqueItems(std::span<const DataType> typesToExclude = {}) const;

    static void ClearNewItemFlags();
    void Clear() { Items.clear(); }
    std::string ToString() const;

private:
    void LevelUp(const IInventoryData& item);
    void Announce(std::uint16_t id, DataType type) const;

    BOOST_DESCRIBE_CLASS(InventoryData, (IGameStateData), (Items, WaitingBoosters), (), ())
};

}  // namespace Orvane::GameStateSystem
