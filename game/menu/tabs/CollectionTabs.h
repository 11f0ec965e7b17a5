/*
 * Binds the tab templates to CollectionCategory and adds nothing of its own. The category is part
 * of the event types, so a choice made here is heard by tabs of CollectionCategory and not by
 * those of other pages.
 */
#pragma once

#include "game/menu/tabs/SubContent.h"
#include "game/ui/pages/tabs/CollectionCategory.h"

namespace Orvane {

class CollectionSubContent : public MainMenuSubContent<CollectionCategory> {
    BOOST_DESCRIBE_CLASS(CollectionSubContent, (MainMenuSubContent<CollectionCategory>), (), (), ())
};

class CollectionTransitionManager : public SubContentTransitionManager<CollectionCategory> {
    BOOST_DESCRIBE_CLASS(CollectionTransitionManager,
                         (SubContentTransitionManager<CollectionCategory>), (), (), ())
};

class CollectionSubCategorySelector : public MainMenuSubCategorySelector<CollectionCategory> {
    BOOST_DESCRIBE_CLASS(CollectionSubCategorySelector,
                         (MainMenuSubCategorySelector<CollectionCategory>), (), (), ())
};

}  // namespace Orvane
