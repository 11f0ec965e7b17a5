#pragma once

#include "game/records/economy/ShopElementData.h"
#include "game/records/economy/ShopType.h"

namespace Orvane::Shop {

/// Asks the player whether he really wants this. The popup then buys it.
struct ConfirmPurchaseEvent {
    std::shared_ptr<ShopElementData> ShopElementData;
    Utils::ShopType ShopType = Utils::ShopType::NONE;
};

}  // namespace Orvane::Shop
