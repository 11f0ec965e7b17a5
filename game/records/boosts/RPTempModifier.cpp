/*
 * Connects a race point boost with the season's race pass record, which is handed the same object
 * for adding and removing.
 */
#include "game/records/boosts/RPTempModifier.h"

#include "game/records/Edit.h"
#include "game/records/SeasonRacePassPlayerData.h"

namespace Orvane {

void RPTempModifier::RegisterModifier() {
    Edit<SeasonRacePassPlayerData>()->AddRacePointModifier(*this);
}

void RPTempModifier::UnregisterModifier() {
    Edit<SeasonRacePassPlayerData>()->RemoveRacePointModifier(*this);
}

}  // namespace Orvane
