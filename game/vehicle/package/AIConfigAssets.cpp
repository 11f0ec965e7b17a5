/*
 * Registers the base AI config type and its race, drift and pursuit variants as data assets, side
 * by side.
 */
#include "engine/assets/RegisterData.h"
#include "game/vehicle/package/DriftAIConfigAsset.h"
#include "game/vehicle/package/PursuitAIConfigAsset.h"
#include "game/vehicle/package/RaceAIConfigAsset.h"

namespace Zelvic {

REGISTER_DATA(BaseAIConfigAsset);
REGISTER_DATA(RaceAIConfigAsset);
REGISTER_DATA(DriftAIConfigAsset);
REGISTER_DATA(PursuitAIConfigAsset);

}  // namespace Zelvic
