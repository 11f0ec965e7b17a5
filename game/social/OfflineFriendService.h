#pragma once

#include "game/social/IFriendService.h"

namespace Orvane {

class OfflineFriendService : public IFriendService {};

}  // namespace Orvane
