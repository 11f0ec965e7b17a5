/*
 * Registers the three components that make up the tabs of CollectionCategory.
 */
#include "game/menu/tabs/CollectionTabs.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(CollectionSubContent);
REGISTER_COMPONENT(CollectionTransitionManager);
REGISTER_COMPONENT(CollectionSubCategorySelector);

}  // namespace Orvane
