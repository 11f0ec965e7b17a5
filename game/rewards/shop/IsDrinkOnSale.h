#pragma once

#include <cstdint>

namespace Orvane::Shop {

/// Today, for coins.
bool IsDrinkOnSale(std::uint16_t drinkID);

}  // namespace Orvane::Shop
