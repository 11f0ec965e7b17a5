/*
 * Binds the tab templates to SeasonCategory and adds nothing of its own. Since the category is
 * part of the event types, SubCategoryChangedEvent<SeasonCategory> doesn't reach tabs that are
 * built on another category.
 */
#pragma once

#include "game/menu/tabs/SubContent.h"
#include "game/ui/pages/tabs/SeasonCategory.h"

namespace Orvane {

class SeasonSubContent : public MainMenuSubContent<SeasonCategory> {
    BOOST_DESCRIBE_CLASS(SeasonSubContent, (MainMenuSubContent<SeasonCategory>), (), (), ())
};

class SeasonTransitionManager : public SubContentTransitionManager<SeasonCategory> {
    BOOST_DESCRIBE_CLASS(SeasonTransitionManager, (SubContentTransitionManager<SeasonCategory>), (),
                         (), ())
};

class SeasonSubCategorySelector : public MainMenuSubCategorySelector<SeasonCategory> {
    BOOST_DESCRIBE_CLASS(SeasonSubCategorySelector, (MainMenuSubCategorySelector<SeasonCategory>),
                         (), (), ())
};

}  // namespace Orvane
