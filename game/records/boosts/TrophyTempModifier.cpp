#include "game/records/boosts/TrophyTempModifier.h"

#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"

namespace Orvane {

void TrophyTempModifier::RegisterModifier() {
    Record<SeriesPlayerData>().AddTrophyModifier(*this);
}

void TrophyTempModifier::UnregisterModifier() {
    Record<SeriesPlayerData>().RemoveTrophyModifier(*this);
}

}  // namespace Orvane
