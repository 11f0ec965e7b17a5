#pragma once

#include "game/social/OfflineFriendService.h"

namespace Orvane::Friends {

/// The friends whom the player has in the cloud. For now nobody has any there.
class CloudFriendService : public OfflineFriendService {};

}  // namespace Orvane::Friends
