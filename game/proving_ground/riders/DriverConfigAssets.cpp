/*
 * Makes the drift and the pursuit driver settings known to the engine as data.
 */
#include "engine/assets/RegisterData.h"
#include "game/proving_ground/riders/DriftAIConfigAsset.h"
#include "game/proving_ground/riders/PursuitAIConfigAsset.h"

namespace Zelvic {

REGISTER_DATA(DriftAIConfigAsset);
REGISTER_DATA(PursuitAIConfigAsset);

}  // namespace Zelvic
