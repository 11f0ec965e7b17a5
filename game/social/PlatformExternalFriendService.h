#pragma once

#include "game/social/IExternalFriendService.h"

namespace Orvane {

class PlatformExternalFriendService : public IExternalFriendService {};

}  // namespace Orvane
