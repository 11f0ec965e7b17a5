/*
 * Registers the shared base tuning and the race, drift and pursuit tunings built on it as data
 * assets.
 */
#include "engine/assets/RegisterData.h"
#include "game/driving/riders/DriftAIConfigAsset.h"
#include "game/driving/riders/PursuitAIConfigAsset.h"
#include "game/driving/riders/RaceAIConfigAsset.h"

namespace Zelvic {

REGISTER_DATA(BaseAIConfigAsset);
REGISTER_DATA(RaceAIConfigAsset);
REGISTER_DATA(DriftAIConfigAsset);
REGISTER_DATA(PursuitAIConfigAsset);

}  // namespace Zelvic
