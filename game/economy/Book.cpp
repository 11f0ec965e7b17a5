/*
 * Carries out an exchange in a fixed order: the reward is checked, the price taken, the reward
 * granted, and only then is the popup asked for. A failed grant is answered by GiveBack, while
 * trouble in telling is logged and leaves the booking as it stands.
 */
#include "game/economy/Book.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "game/core/events/EventBus.h"
#include "game/core/events/HeldNotices.h"
#include "game/core/service/ServiceLocator.h"
#include "game/economy/OnRewardReceivedPopupRequested.h"
#include "game/records/inventory/IBoosterDeliveryService.h"
#include "game/rewards/boosters/Booster.h"

namespace Orvane::Economy {
namespace {

namespace Log = Engine::Log;

bool TakeAndGrant(const Exchange& exchange) {
    const HeldNotices untilAllIsBooked;
    RewardSystem::Reward& reward = *exchange.Reward;
    // Taking comes first, so a refusal ends with nothing to undo.
    if (!exchange.Take()) return false;
    try {
        if (exchange.Grant) {
            exchange.Grant();
        } else {
            reward.Grant();
        }
    } catch (...) {
        Log::Exception("granting the reward of " + exchange.Name);
        exchange.GiveBack();
        return false;
    }
    if (exchange.Count) exchange.Count();
    Log::Info(fmt::format("[BOOKING] {}: {}{}", exchange.Name, exchange.Grant ? "later " : "",
                          reward.Describe()));
    return true;
}

template <class Tell>
void TellOf(const Exchange& exchange, const Tell& tell) {
    // What is thrown here stops here, since the exchange is already settled and Book must still
    // lift the blocker and answer.
    try {
        tell();
    } catch (...) {
        Log::Exception("telling of " + exchange.Name);
    }
}

}  // namespace

bool Book(const Exchange& exchange) {
    // An owed reward skips the question whether it exists; a null reward is refused either way.
    if (!exchange.Reward || (!exchange.IsOwed && !exchange.Reward->Exists())) {
        Log::Error("[BOOKING] There is no reward for " + exchange.Name);
        return false;
    }
    const auto packs = Service::ServiceLocator::Current().Need<Boosters::IBoosterDeliveryService>();
    const auto untilShown = Engine::MakeShare<Boosters::BoosterBlockerToken>();
    packs->AddDeliveryBlocker(untilShown);
    const bool isBooked = TakeAndGrant(exchange);
    if (isBooked && exchange.IsShown)
        TellOf(exchange, [&] {
            EventBus<OnRewardReceivedPopupRequested>::Raise({.Rewards = {exchange.Reward}});
        });
    // Lifted after a failed booking too, or packs would stay held back.
    TellOf(exchange, [&] { packs->RemoveDeliveryBlocker(untilShown); });
    return isBooked;
}

}  // namespace Orvane::Economy
