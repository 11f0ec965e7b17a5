#pragma once

#include "engine/base/OrderedMap.h"
#include "game/records/Edit.h"
#include "game/records/InventoryData.h"

namespace Orvane::GameStateSystem {

/// The player's collection, as it is and as it was at certain moments: while a pack is opened, the
/// cards show the state before it.
class Inventory : public Engine::Counted {
public:
    explicit Inventory(Engine::Share<InventoryData> data = Engine::MakeShare<InventoryData>())
        : Data(std::move(data)) {}

    Engine::Share<const InventoryData> Data;
    mutable Engine::OrderedMap<std::string, Engine::Share<const InventoryData>> InventorySnapshot;

    /// The snapshot of that name, or else the live collection.
    Engine::Share<const InventoryData> GetInventoryData(std::string_view snapshotKey = {}) const;
    void CreateSnapshot(const std::string& snapshotKey, bool overwriteExisting = false) const;
    /// False without such a snapshot. It stays.
    static bool RestoreFromSnapshot(std::string_view snapshotKey);
    void ClearSnapshot(std::string_view snapshotKey) const;

    static void DebugClear();

    bool HasItem(const IInventoryData& item) const { return Data->HasItem(item); }
    /// With the first one everybody begins; the others come out of packs.
    bool HasTeamImage(std::uint16_t id) const {
        return id == 0 || Data->HasItem(id, DataType::PROFILE_PICTURE);
    }
    void SetDirty() const { Data->SetDirty(); }
    void Dispose() const { Data->Dispose(); }
};

}  // namespace Orvane::GameStateSystem
