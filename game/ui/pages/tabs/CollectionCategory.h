/*
 * Names the tabs of the collection page and gives them tab events of their own type; an event
 * without a tab means Pilots.
 */
#pragma once

#include <boost/describe/enum.hpp>

#include "game/ui/pages/tabs/SubCategoryEvents.h"

namespace Orvane {

enum class CollectionCategory { Pilots, BikeParts, Drinks };
BOOST_DESCRIBE_ENUM(CollectionCategory, Pilots, BikeParts, Drinks)

using CollectionCategoryChangedEvent = SubCategoryChangedEvent<CollectionCategory>;
using RefreshCollectionCategoryEvent = RefreshSubCategoryEvent<CollectionCategory>;

}  // namespace Orvane
