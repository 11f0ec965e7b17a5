/*
 * Registers the three components that make up the tabs of SeasonCategory.
 */
#include "game/menu/tabs/SeasonTabs.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(SeasonSubContent);
REGISTER_COMPONENT(SeasonTransitionManager);
REGISTER_COMPONENT(SeasonSubCategorySelector);

}  // namespace Orvane
