#pragma once

#include "engine/base/Task.h"

namespace Orvane::NetworkReachabilityUtility {

bool IsNetworkReachable();
/// Asks the player until there is a network. Fails when he gives up.
Engine::Task<> EnsureNetworkReachableOrRetryAsync();

}  // namespace Orvane::NetworkReachabilityUtility
