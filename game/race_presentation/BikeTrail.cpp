/*
 * Registers the trail component; its methods stand in the header.
 */
#include "game/race_presentation/BikeTrail.h"

#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(BikeTrail);

}  // namespace Orvane::Race
