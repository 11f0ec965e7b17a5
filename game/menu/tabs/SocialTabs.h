/*
 * Binds the tab templates to SocialCategory and adds nothing of its own. The manager's map is
 * keyed by this enum, so a tab must derive from the SocialCategory template to be added to it.
 */
#pragma once

#include "game/menu/tabs/SubContent.h"
#include "game/ui/pages/tabs/SocialCategory.h"

namespace Orvane {

class SocialSubContent : public MainMenuSubContent<SocialCategory> {
    BOOST_DESCRIBE_CLASS(SocialSubContent, (MainMenuSubContent<SocialCategory>), (), (), ())
};

class SocialTransitionManager : public SubContentTransitionManager<SocialCategory> {
    BOOST_DESCRIBE_CLASS(SocialTransitionManager, (SubContentTransitionManager<SocialCategory>), (),
                         (), ())
};

class SocialSubCategorySelector : public MainMenuSubCategorySelector<SocialCategory> {
    BOOST_DESCRIBE_CLASS(SocialSubCategorySelector, (MainMenuSubCategorySelector<SocialCategory>),
                         (), (), ())
};

}  // namespace Orvane
