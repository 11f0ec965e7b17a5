/*
 * Names the season page's tabs and ties the shared tab events to them, so that its listeners hear
 * no other page's requests.
 */
#pragma once

#include <boost/describe/enum.hpp>

#include "game/ui/pages/tabs/SubCategoryEvents.h"

namespace Orvane {

enum class SeasonCategory { Challenges, SeasonPass, Leaderboard };
BOOST_DESCRIBE_ENUM(SeasonCategory, Challenges, SeasonPass, Leaderboard)

using SeasonCategoryChangedEvent = SubCategoryChangedEvent<SeasonCategory>;
using RefreshSeasonCategoryEvent = RefreshSubCategoryEvent<SeasonCategory>;

}  // namespace Orvane
