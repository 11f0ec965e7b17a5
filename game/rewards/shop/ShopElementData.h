#pragma once

#include "game/tables/economy/Cost.h"
#include "game/tables/economy/Reward.h"

namespace Orvane::Shop {

/// An offer.
struct ShopElementData {
    std::uint16_t ID = 0;
    std::uint32_t Amount = 0;  // how often it is sold in a day or a season; 0: without end
    Utils::Cost Cost;
    std::shared_ptr<RewardSystem::Reward> Reward;
    bool UnlimitedPurchase = false;  // whatever the amount says

    bool IsLimited() const { return Amount != 0 && !UnlimitedPurchase; }

    BOOST_DESCRIBE_CLASS(ShopElementData, (), (ID, Amount, Cost, Reward, UnlimitedPurchase), (), ())
};

}  // namespace Orvane::Shop
