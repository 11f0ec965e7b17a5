/*
 * Connects a trophy boost with the series record, which is handed the same object for adding and
 * removing.
 */
#include "game/records/boosts/TrophyTempModifier.h"

#include "game/records/Edit.h"
#include "game/records/SeriesPlayerData.h"

namespace Orvane {

void TrophyTempModifier::RegisterModifier() {
    Edit<SeriesPlayerData>()->AddTrophyModifier(*this);
}

void TrophyTempModifier::UnregisterModifier() {
    Edit<SeriesPlayerData>()->RemoveTrophyModifier(*this);
}

}  // namespace Orvane
