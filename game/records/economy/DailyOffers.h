#pragma once

#include <vector>

#include "game/records/economy/ShopElementData.h"

/// What the shop of the day is made of. An offer is kept as a number, which holds what kind of card
/// or pack it is, and which.
namespace Orvane::Shop::DailyOffers {

/// Up to three cards of the player's series, three packs and three of today's drinks.
std::vector<std::int16_t> Draw();

/// The first one is free, once. None, with a word in the log, for what is no card or has no price.
std::shared_ptr<ShopElementData> Make(std::uint16_t place, std::int16_t code);

}  // namespace Orvane::Shop::DailyOffers
