/*
 * Tells whether the device has a network, and holds up a caller that needs one by asking the
 * player. The loop looks at the network again after each yes, while a no leaves it as the
 * exception of AskForNetwork.
 */
#include "game/core/online/NetworkReachabilityUtility.h"

#include "engine/base/Error.h"
#include "engine/device/Device.h"
#include "game/core/Keys.h"
#include "game/core/online/ConnectivityRetryRequestEvent.h"

namespace Orvane::NetworkReachabilityUtility {

bool IsNetworkReachable() {
    return Engine::Device::Current().Network != Engine::Network::None;
}

Engine::Task<> AskForNetwork() {
    const bool triesAgain =
        co_await RetryRequest::Ask({.TitleKey = std::string(Keys::LOCA_NOINTERNET_TITLE),
                                    .MessageKey = std::string(Keys::LOCA_NOINTERNET_MESSAGE)});
    if (!triesAgain) throw Engine::InvalidOperation("No internet connection available.");
}

Engine::Task<> EnsureNetworkReachableOrRetryAsync() {
    while (!IsNetworkReachable())
        co_await AskForNetwork();
}

}  // namespace Orvane::NetworkReachabilityUtility
