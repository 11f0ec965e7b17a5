#pragma once

#include "engine/cloud/IAccounts.h"
#include "engine/cloud/IAnalytics.h"
#include "engine/cloud/IEconomy.h"
#include "engine/cloud/IFriends.h"
#include "engine/cloud/ILeaderboards.h"
#include "engine/cloud/IPlayerData.h"
#include "engine/cloud/IRemoteConfig.h"

namespace Engine::Cloud {

/// What players share over the internet. Every call starts at once and ends in a later turn of the
/// task loop, with a result or a Failure; results and signals come on the main thread.
///
/// The process starts with the local stand-in. Assign single parts to replace them.
struct Backend {
    static Backend& Current();

    Share<IAccounts> Accounts;
    Share<IRemoteConfig> RemoteConfig;
    Share<IPlayerData> PlayerData;
    Share<ILeaderboards> Leaderboards;
    Share<IEconomy> Economy;
    Share<IAnalytics> Analytics;
    Share<IFriends> Friends;
};

}  // namespace Engine::Cloud
