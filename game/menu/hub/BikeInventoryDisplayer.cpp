/*
 * Registers the bike list as a component; its behaviour comes from the InventoryDisplayer
 * template.
 */
#include "game/menu/hub/BikeInventoryDisplayer.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(BikeInventoryDisplayer);

}  // namespace Orvane
