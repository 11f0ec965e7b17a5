#pragma once

#include "engine/base/Task.h"

namespace Orvane::NetworkReachabilityUtility {

bool IsNetworkReachable();
/// Asks the player once. Fails when he gives up.
Engine::Task<> AskForNetwork();
/// Asks him until there is a network.
Engine::Task<> EnsureNetworkReachableOrRetryAsync();

}  // namespace Orvane::NetworkReachabilityUtility
