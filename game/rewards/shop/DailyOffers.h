#pragma once

#include <vector>

#include "game/rewards/shop/ShopElementData.h"
#include "game/tables/cards/InventoryItemID.h"

/// What the shop of the day is made of. Its record keeps only which cards and packs are offered.
namespace Orvane::Shop::DailyOffers {

/// Up to three cards of the player's series, three packs and three of today's drinks.
std::vector<InventoryItemID> Draw();

/// The first one is free, once. None, with a word in the log, for what is no card or has no price.
std::shared_ptr<ShopElementData> Make(std::uint16_t place, InventoryItemID card);

}  // namespace Orvane::Shop::DailyOffers
