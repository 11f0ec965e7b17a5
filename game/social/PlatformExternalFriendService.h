#pragma once

#include <optional>

#include "engine/base/OrderedMap.h"
#include "game/social/IExternalFriendService.h"

namespace Orvane::Friends {

/// Finds the friends of the device's games platform among the players: each publishes his platform
/// ID. Whoever was found once is remembered on this device.
class PlatformExternalFriendService : public IExternalFriendService {
public:
    /// Publishes the player's own ID, and begins to look for his friends.
    Engine::Task<> OnRegistered() override;
    Engine::Task<> OnUnregistered() override;

    const std::vector<ExternalUserData>* GetFriends() const override {
        return _friends ? &*_friends : nullptr;
    }
    /// The platform shows no profiles.
    void OpenExternalProfile(std::string playerID) override;

    /// A player who was found: his ID and his public record.
    struct Correspondance {
        std::string Item1;
        std::string Item2;

        BOOST_DESCRIBE_CLASS(Correspondance, (), (Item1, Item2), (), ())
    };

private:
    using Cache = Engine::OrderedMap<std::string, Correspondance>;  // by platform ID

    Engine::Task<> LoadFriends();
    Engine::Task<> Prepare();
    static Cache ReadCache();

    std::optional<std::vector<ExternalUserData>> _friends;
    bool _isUnregistered = false;
};

}  // namespace Orvane::Friends
