/*
 * Registers the asset that lists the circuits' looks as engine data.
 */
#include "game/race_presentation/environment/CircuitLooksAsset.h"

#include "engine/assets/RegisterData.h"

namespace Orvane::Race {

REGISTER_DATA(CircuitLooksAsset);

}  // namespace Orvane::Race
