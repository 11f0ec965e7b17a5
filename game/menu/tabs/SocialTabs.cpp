/*
 * Registers the three components that make up the tabs of SocialCategory.
 */
#include "game/menu/tabs/SocialTabs.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(SocialSubContent);
REGISTER_COMPONENT(SocialTransitionManager);
REGISTER_COMPONENT(SocialSubCategorySelector);

}  // namespace Orvane
