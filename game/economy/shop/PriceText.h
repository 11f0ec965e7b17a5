#pragma once

#include <string>

#include "game/tables/economy/Cost.h"

namespace Orvane::Shop {

/// With the currency's icon, or "Free".
std::string PriceText(const Utils::Cost& cost, bool hasEnough);

}  // namespace Orvane::Shop
