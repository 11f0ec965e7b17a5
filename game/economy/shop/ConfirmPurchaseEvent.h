#pragma once

#include "game/rewards/shop/ShopElementData.h"
#include "game/rewards/shop/ShopType.h"

namespace Orvane::Shop {

/// Asks the player whether he really wants this. The popup then buys it.
struct ConfirmPurchaseEvent {
    std::shared_ptr<ShopElementData> ShopElementData;
    Utils::ShopType ShopType = Utils::ShopType::NONE;
};

}  // namespace Orvane::Shop
