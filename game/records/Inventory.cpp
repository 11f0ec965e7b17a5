#include "game/records/Inventory.h"

#include "engine/base/Log.h"

namespace Orvane::GameStateSystem {

namespace Log = Engine::Log;

Engine::Share<InventoryData> Inventory::GetInventoryData(std::string_view snapshotKey) const {
    const Engine::Share<InventoryData>* snapshot = InventorySnapshot.Find(snapshotKey);
    return snapshot ? *snapshot : Data;
}

void Inventory::CreateSnapshot(const std::string& snapshotKey, bool overwriteExisting) {
    if (InventorySnapshot.Contains(snapshotKey)) {
        Log::Warning("_inventoryData snapshot with key " + snapshotKey + " already exists. " +
                     (overwriteExisting ? "Overwriting."
                                        : "Skipping snapshot creation. Pass overwriteExisting=true "
                                          "to overwrite."));
        if (!overwriteExisting) return;
    }
    InventorySnapshot.Set(snapshotKey, Engine::MakeShare<InventoryData>(*Data));
}

bool Inventory::RestoreFromSnapshot(std::string_view snapshotKey) {
    const Engine::Share<InventoryData>* snapshot = InventorySnapshot.Find(snapshotKey);
    if (!snapshot) {
        Log::Warning("No _inventoryDisplayer snapshot found with key " + std::string(snapshotKey) +
                     ". Cannot restore _inventoryDisplayer.");
        return false;
    }
    Data->Items = (*snapshot)->Items;
    Data->SetDirty();
    return true;
}

void Inventory::ClearSnapshot(std::string_view snapshotKey) {
    if (InventorySnapshot.Remove(snapshotKey)) return;
    Log::Warning("No _inventoryDisplayer snapshot found with key " + std::string(snapshotKey) +
                 ". Cannot clear snapshot.");
}

void Inventory::DebugClear() {
    Data->Clear();
    Data->SetDirty();
}

}  // namespace Orvane::GameStateSystem
