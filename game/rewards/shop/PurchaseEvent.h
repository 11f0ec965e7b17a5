#pragma once

#include <functional>

#include "game/rewards/shop/ShopElementData.h"

namespace Orvane::Shop {

/// The shop sells this card. Its large view shows it, and buys it when the player says so.
struct PurchaseEvent {
    std::shared_ptr<ShopElementData> ShopElementData;
    std::function<void()> OnPurchaseCompleted;
};

}  // namespace Orvane::Shop
