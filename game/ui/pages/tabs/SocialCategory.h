/*
 * Names the social page's tabs and makes the shared tab events into types of their own, with
 * Buddies as the default.
 */
#pragma once

#include <boost/describe/enum.hpp>

#include "game/ui/pages/tabs/SubCategoryEvents.h"

namespace Orvane {

enum class SocialCategory { Buddies, Friends, Invite };
BOOST_DESCRIBE_ENUM(SocialCategory, Buddies, Friends, Invite)

using SocialCategoryChangedEvent = SubCategoryChangedEvent<SocialCategory>;
using RefreshSocialCategoryEvent = RefreshSubCategoryEvent<SocialCategory>;

}  // namespace Orvane
