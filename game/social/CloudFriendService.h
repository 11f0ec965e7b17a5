#pragma once

#include "game/social/IFriendService.h"

namespace Orvane {

class CloudFriendService : public IFriendService {};

}  // namespace Orvane
