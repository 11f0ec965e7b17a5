#pragma once

#include "engine/cloud/IFriends.h"
#include "game/records/social/IFriendService.h"

namespace Orvane::Friends {

/// The friends whom the player has in the cloud. News from there refresh the lists by themselves.
class CloudFriendService : public IFriendService, public Engine::Owner {
public:
    CloudFriendService();

    /// The lists come from what the cloud knows so far. What can't be reached now is made up for
    /// when the connection is back.
    Engine::Task<> OnRegistered() override;
    Engine::Task<> OnUnregistered() override;

    const Users* GetFriends() const override { return IfKnown(_friends); }
    /// Nobody while the player takes no requests. Who has asked doesn't notice.
    const Users* FriendRequests() const override;
    const Users* BlockedUsers() const override { return IfKnown(_blockedUsers); }
    const Users* UserFriendRequested() const override { return IfKnown(_userFriendRequested); }

    Engine::Task<bool> SendFriendRequest(std::string playerID) override;
    Engine::Task<bool> RemoveFriend(std::string friendID) override;
    Engine::Task<> RemoveFriend(std::vector<std::string> friendIDs);
    Engine::Task<bool> AcceptRequest(std::string playerID) override;
    Engine::Task<bool> DeclineRequest(std::string playerID) override;
    Engine::Task<> DeclineRequest(std::vector<std::string> playerIDs) override;
    Engine::Task<bool> BlockUser(std::string playerID) override;
    Engine::Task<bool> UnblockUser(std::string playerID) override;
    Engine::Task<std::vector<ExternalUserData>> GetNotAddedExternalFriends() override;

    void RefreshFriends();
    void RefreshRequests();
    void RefreshBlocks();
    void RefreshUserFriendRequested();
    void RefreshAll();

    static Engine::Task<> SetPresence(Availability availability, std::string activity);
    /// Friends and requests of players who no longer exist.
    Engine::Task<> CleanObsoleteData();

private:
    const Users* IfKnown(const Users& users) const { return _areKnown ? &users : nullptr; }
    Engine::Task<> SetPresenceAsync(Availability availability, std::string activity);
    Engine::Task<bool> Delete(std::string friendID);
    void HearNewsState(Engine::Cloud::NewsState state);

    Engine::Share<Engine::Cloud::IFriends> _cloud;
    Users _friends;
    Users _friendRequests;
    Users _blockedUsers;
    Users _userFriendRequested;
    bool _areKnown = false;
    Engine::Cloud::NewsState _currentState = Engine::Cloud::NewsState::Unknown;
    std::vector<Engine::Subscription> _listens;
};

}  // namespace Orvane::Friends
