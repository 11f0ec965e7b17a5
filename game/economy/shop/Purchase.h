#pragma once

#include <optional>

#include "game/rewards/shop/ShopElementData.h"
#include "game/rewards/shop/ShopType.h"

namespace Orvane::Shop {

/// How many are left today or in this season; none when nobody counts.
std::optional<std::uint32_t> Remaining(const ShopElementData& offer, Utils::ShopType shopType);
/// A bike that the player owns is not sold again.
bool HasRemaining(const ShopElementData& offer, Utils::ShopType shopType);
/// Still on the shelf, for the same price.
bool IsOnSale(const ShopElementData& offer, Utils::ShopType shopType);
bool IsPurchasable(const Utils::Cost& cost);

/// Sells one. False, and nothing has changed, when it can't be paid, is sold out, or has left the
/// shelf: a popup may still be open at midnight.
bool Purchase(const std::shared_ptr<ShopElementData>& offer, Utils::ShopType shopType);

}  // namespace Orvane::Shop
