#pragma once

#include "engine/base/Share.h"
#include "game/boot/analytics/IAnalyticsService.h"
#include "game/boot/remote/IRemoteDataService.h"
#include "game/gamestate/IProfileService.h"
#include "game/social/IFriendService.h"

namespace Orvane {

/// The cloud as the start of the game sees it. Each of its services fails when it can't be had, and
/// the game then goes on with the offline one.
class IOnlineServices : public Engine::Counted {
public:
    /// There is always one. Assign another to replace it.
    static Engine::Share<IOnlineServices>& Current();

    /// Also before offline play, and again after a restart. Succeeds without a network.
    virtual Engine::Task<> Initialize(std::string environment) = 0;
    /// False when the player could not be signed in.
    virtual Engine::Task<bool> TryAuth(bool isInitialSignIn) = 0;
    virtual bool IsSignedIn() const = 0;

    virtual Engine::Share<IRemoteDataService> MakeRemoteData() = 0;
    virtual Engine::Share<GameStateSystem::IProfileService> MakeProfile() = 0;
    virtual Engine::Share<IAnalyticsService> MakeAnalytics() = 0;
    virtual Engine::Share<IFriendService> MakeFriends() = 0;
};

}  // namespace Orvane
