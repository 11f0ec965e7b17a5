#pragma once

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "game/tables/economy/Reward.h"

namespace Orvane::RewardSystem {

/// The reward as the kind that this card shows. None for another kind, and the log then says so.
template <class TReward, class Card>
std::shared_ptr<TReward> OwnReward(const Card& card, const std::shared_ptr<Reward>& reward) {
    const auto own = std::dynamic_pointer_cast<TReward>(reward);
    if (own || !reward) return own;
    const Reward& other = *reward;
    Engine::Log::Error(fmt::format("Invalid reward type for {}: {}",
                                   Engine::ShortTypeName(typeid(card)),
                                   Engine::ShortTypeName(typeid(other))));
    return nullptr;
}

}  // namespace Orvane::RewardSystem
