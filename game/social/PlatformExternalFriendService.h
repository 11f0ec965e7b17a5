#pragma once

#include "engine/base/Error.h"
#include "game/social/IExternalFriendService.h"

namespace Orvane::Friends {

/// The device's games platform. For now it knows nobody.
class PlatformExternalFriendService : public IExternalFriendService {
public:
    const std::vector<ExternalUserData>& GetFriends() const override { return _friends; }
    void OpenExternalProfile(std::string) override {
        throw Engine::InvalidOperation("the games platform shows no profiles");
    }

private:
    std::vector<ExternalUserData> _friends;
};

}  // namespace Orvane::Friends
