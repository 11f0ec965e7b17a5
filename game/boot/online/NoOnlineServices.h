#pragma once

#include "game/boot/online/IOnlineServices.h"

namespace Orvane {

/// There is no cloud yet: nobody can sign in, and every service is missing.
class NoOnlineServices : public IOnlineServices {
public:
    Engine::Task<> Initialize(std::string environment) override;
    Engine::Task<bool> TryAuth(bool isInitialSignIn) override;
    bool IsSignedIn() const override { return false; }

    Engine::Share<IRemoteDataService> MakeRemoteData() override;
    Engine::Share<GameStateSystem::IProfileService> MakeProfile() override;
    Engine::Share<IAnalyticsService> MakeAnalytics() override;
    Engine::Share<IFriendService> MakeFriends() override;

    /// So many of the next starts fail, to try what the player sees then.
    int FailingStarts = 0;
};

}  // namespace Orvane
