#pragma once

#include "engine/cloud/IAccounts.h"
#include "engine/cloud/IAnalytics.h"
#include "engine/cloud/IEconomy.h"
#include "engine/cloud/IFriends.h"
#include "engine/cloud/ILeaderboards.h"
#include "engine/cloud/IMadeUpWorld.h"
#include "engine/cloud/IPlayerData.h"
#include "engine/cloud/IRemoteConfig.h"

namespace Engine::Cloud {

/// What players share over the internet. Every call starts at once and ends in a later turn of the
/// task loop, with a result or a Failure; results and signals come on the main thread.
///
/// The process starts with the one that settings.json names: { "Backend": "Local" }. Assign single
/// parts to replace them.
struct Backend {
    static Backend& Current();
    /// Beside the code of a backend. It is opened at each start that names it.
    static bool Add(std::string name, Backend (*open)());

    Share<IAccounts> Accounts;
    Share<IRemoteConfig> RemoteConfig;
    Share<IPlayerData> PlayerData;
    Share<ILeaderboards> Leaderboards;
    Share<IEconomy> Economy;
    Share<IAnalytics> Analytics;
    Share<IFriends> Friends;
    Share<IMadeUpWorld> MadeUpWorld;  // none where others really play
};

}  // namespace Engine::Cloud
