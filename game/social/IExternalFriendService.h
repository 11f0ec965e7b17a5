#pragma once

#include <vector>
#include "game/core/service/IService.h"
#include "game/records/social/UserData.h"

namespace Orvane::Friends {

/// The friends whom the player has on the device's games platform.
class IExternalFriendService : public Service::IService {
public:
    /// Those who play this game; none before they were looked for.
    virtual const std::vector<ExternalUserData>* GetFriends() const = 0;
    virtual void OpenExternalProfile(std::string playerID) = 0;
};

}  // namespace Orvane::Friends
