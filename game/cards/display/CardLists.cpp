/*
 * Registers the lists of riders and bike parts as components.
 */
#include "game/cards/display/CardLists.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(PilotInventoryDisplayer);
REGISTER_COMPONENT(BikePartInventoryDisplayer);

}  // namespace Orvane
