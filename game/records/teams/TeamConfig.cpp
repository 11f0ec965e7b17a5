/*
 * Checks a line-up and fills its gaps with cards at level 1. Being set up is judged by the
 * catalogue, whereas a rider's place counts as filled only if the player owns him. New parts are
 * compared by type with those already fitted, which keeps one of each.
 */
#include "game/records/teams/TeamConfig.h"

#include <algorithm>

#include "game/core/events/EventBus.h"
#include "game/core/utils/DataUtils.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/teams/MainPilotChangedEvent.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/PilotDatabase.h"

namespace Orvane::Teams {

using Utils::DataUtils::GetIDWithLevel;
using Utils::DataUtils::GetItemID;

namespace {

constexpr std::size_t PartCount = 6;

bool IsOwned(IDWithLevel pilotIDLevel) {
    return pilotIDLevel != IDWithLevel::None &&
           TeamConfig::IsPilotInInventory(GetItemID(pilotIDLevel));
}

// The part must be in the table, since the result is used unchecked.
BikePartType TypeOf(std::uint16_t partID) {
    return BikePartDatabase::GetInstance()->GetDataByID(partID)->BikePartType;
}

}  // namespace

// Riders need only exist in the catalogue; the player need not own them.
bool TeamConfig::IsCorrectlySetUp() const {
    for (const IDWithLevel pilot : {pilotA_IDLevel, pilotB_IDLevel})
        if (pilot == IDWithLevel::None || !IsPilotInDataBase(GetItemID(pilot))) return false;
    return HasAllParts();
}

bool TeamConfig::HasAllParts() const {
    // Counts only and doesn't look at types, so it relies on no type being fitted twice.
    return bikePart_IDLevels.size() == PartCount;
}

bool TeamConfig::IsPilotInDataBase(std::uint16_t pilotID) {
    return PilotDatabase::GetInstance()->GetDataByID(pilotID) != nullptr;
}

bool TeamConfig::IsPilotInInventory(std::uint16_t pilotID) {
    return Record<Inventory>().Data->HasItem(pilotID, DataType::PILOT);
}

// A rider who isn't in the inventory is overwritten as if the place were empty, A before B. If
// both are owned, nothing changes and no event is raised.
void TeamConfig::AssignPilotIfEmpty(std::uint16_t pilotID) {
    const bool hasPilotA = IsOwned(pilotA_IDLevel);
    if (hasPilotA && IsOwned(pilotB_IDLevel)) return;
    (hasPilotA ? pilotB_IDLevel : pilotA_IDLevel) = GetIDWithLevel(pilotID, 1);
    EventBus<MainPilotChangedEvent>::Raise();
}

void TeamConfig::AssignPartIfEmpty(std::uint16_t partID) {
    if (bikePart_IDLevels.size() >= PartCount)
        return Engine::Log::Error("Cannot assign part: already have 6 parts equipped.");
    const bool hasOne = std::ranges::any_of(bikePart_IDLevels, [&](IDWithLevel present) {
        return TypeOf(GetItemID(present)) == TypeOf(partID);
    });
    // A second part of a fitted type is dropped without a message; the one in place stays, even if
    // it is weaker.
    if (!hasOne) bikePart_IDLevels.push_back(GetIDWithLevel(partID, 1));
}

}  // namespace Orvane::Teams
