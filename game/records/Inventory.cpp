/*
 * Keeps named copies of the collection beside the live one, so that an earlier state can be shown
 * while cards come in. Creating and clearing them touches only the mutable map and saves nothing,
 * whereas restoring and DebugClear go through Edit and are saved.
 */
#include "game/records/Inventory.h"
#include "game/records/Edit.h"

#include "engine/base/Log.h"

namespace Orvane::GameStateSystem {

namespace Log = Engine::Log;

Engine::Share<const InventoryData> Inventory::GetInventoryData(std::string_view snapshotKey) const {
    const Engine::Share<const InventoryData>* snapshot = InventorySnapshot.Find(snapshotKey);
    return snapshot ? *snapshot : Data;
}

void Inventory::CreateSnapshot(const std::string& snapshotKey, bool overwriteExisting) const {
    if (InventorySnapshot.Contains(snapshotKey)) {
        Log::Warning("_inventoryData snapshot with key " + snapshotKey + " already exists. " +
                     (overwriteExisting ? "Overwriting."
                                        : "Skipping snapshot creation. Pass overwriteExisting=true "
                                          "to overwrite."));
        if (!overwriteExisting) return;
    }
    // A full copy: sharing Data itself would let later edits show through the snapshot.
    InventorySnapshot.Set(snapshotKey, Engine::MakeShare<const InventoryData>(*Data));
}

bool Inventory::RestoreFromSnapshot(std::string_view snapshotKey) {
    const auto* snapshot = Record<Inventory>().InventorySnapshot.Find(snapshotKey);
    if (!snapshot) {
        Log::Warning("No _inventoryDisplayer snapshot found with key " + std::string(snapshotKey) +
                     ". Cannot restore _inventoryDisplayer.");
        return false;
    }
    // Only the cards go back. WaitingBoosters keeps its present content, and the live record stays
    // the same object, so its listeners remain attached.
    Edit<InventoryData>()->Items = (*snapshot)->Items;
    return true;
}

void Inventory::DebugClear() {
    // Empties Items alone; waiting boosters and snapshots stay.
    Edit<InventoryData>()->Clear();
}

void Inventory::ClearSnapshot(std::string_view snapshotKey) const {
    if (InventorySnapshot.Remove(snapshotKey)) return;
    Log::Warning("No _inventoryDisplayer snapshot found with key " + std::string(snapshotKey) +
                 ". Cannot clear snapshot.");
}

}  // namespace Orvane::GameStateSystem
