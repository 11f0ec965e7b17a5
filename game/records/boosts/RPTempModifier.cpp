#include "game/records/boosts/RPTempModifier.h"

#include "game/records/GameState.h"
#include "game/records/SeasonRacePassPlayerData.h"

namespace Orvane {

void RPTempModifier::RegisterModifier() {
    Record<SeasonRacePassPlayerData>().AddRacePointModifier(*this);
}

void RPTempModifier::UnregisterModifier() {
    Record<SeasonRacePassPlayerData>().RemoveRacePointModifier(*this);
}

}  // namespace Orvane
