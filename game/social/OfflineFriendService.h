/*
 * Stands in for IFriendService where there is no cloud: the lists are null, and the requests do
 * nothing and report that they didn't succeed. Callers can use it like the service with a
 * connection, as long as they handle null lists and false results.
 */
#pragma once

#include "game/records/social/IFriendService.h"

namespace Orvane::Friends {

/// Without the cloud nobody has friends, and nobody can be asked.
class OfflineFriendService : public IFriendService {
public:
    Engine::Task<> OnRegistered() override;
    Engine::Task<> OnUnregistered() override;

    // Null is also what CloudFriendService gives before its lists are known, so callers need no
    // separate case for being offline.
    const Users* GetFriends() const override { return nullptr; }
    const Users* FriendRequests() const override { return nullptr; }
    const Users* BlockedUsers() const override { return nullptr; }
    const Users* UserFriendRequested() const override { return nullptr; }

    Engine::Task<bool> SendFriendRequest(std::string) override { co_return false; }
    Engine::Task<bool> RemoveFriend(std::string) override { co_return false; }
    Engine::Task<bool> AcceptRequest(std::string) override { co_return false; }
    Engine::Task<bool> DeclineRequest(std::string) override { co_return false; }
    Engine::Task<> DeclineRequest(std::vector<std::string>) override { return {}; }
    Engine::Task<bool> BlockUser(std::string) override { co_return false; }
    Engine::Task<bool> UnblockUser(std::string) override { co_return false; }
    Engine::Task<std::vector<ExternalUserData>> GetNotAddedExternalFriends() override {
        // An empty list and not null, as the result is a value that callers may loop over
        // directly.
        co_return std::vector<ExternalUserData>();
    }
};

}  // namespace Orvane::Friends
