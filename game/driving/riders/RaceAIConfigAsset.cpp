/*
 * Registers the base and the race tuning as data assets.
 */
#include "game/driving/riders/RaceAIConfigAsset.h"
#include "engine/assets/RegisterData.h"

namespace Zelvic {

REGISTER_DATA(BaseAIConfigAsset);
REGISTER_DATA(RaceAIConfigAsset);

}  // namespace Zelvic
