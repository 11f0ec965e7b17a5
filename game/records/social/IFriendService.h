#pragma once

#include <vector>
#include "engine/base/Signal.h"
#include "game/core/service/IService.h"
#include "game/records/social/UserData.h"

namespace Orvane::Friends {

/// The player's friends, who would like to be one, and whom he doesn't want to meet.
class IFriendService : public Service::IService {
public:
    using Users = std::vector<UserData>;

    // After a list has changed.
    Engine::Signal<> OnFriendListUpdated;
    Engine::Signal<> OnFriendRequestsUpdated;
    Engine::Signal<> OnBlockedUsersUpdated;
    Engine::Signal<> OnFriendRequestedUsersUpdated;
    Engine::Signal<const PresenceData&> OnLocalPlayerPresenceUpdated;

    // None while they are unknown: without the cloud, and before they could be read.
    virtual const Users* GetFriends() const = 0;
    virtual const Users* FriendRequests() const = 0;  // to the player
    virtual const Users* BlockedUsers() const = 0;
    virtual const Users* UserFriendRequested() const = 0;  // whom he has asked

    // Each tells whether it came to pass.
    /// There is now a request or a friendship.
    virtual Engine::Task<bool> SendFriendRequest(std::string playerID) = 0;
    virtual Engine::Task<bool> RemoveFriend(std::string friendID) = 0;
    virtual Engine::Task<bool> AcceptRequest(std::string playerID) = 0;
    virtual Engine::Task<bool> DeclineRequest(std::string playerID) = 0;
    virtual Engine::Task<bool> BlockUser(std::string playerID) = 0;
    virtual Engine::Task<bool> UnblockUser(std::string playerID) = 0;

    virtual Engine::Task<> DeclineRequest(std::vector<std::string> playerIDs) = 0;
    virtual Engine::Task<std::vector<ExternalUserData>> GetNotAddedExternalFriends() = 0;

    std::int32_t GetFriendsCount() const {
        return GetFriends() ? static_cast<std::int32_t>(GetFriends()->size()) : 0;
    }
};

}  // namespace Orvane::Friends
