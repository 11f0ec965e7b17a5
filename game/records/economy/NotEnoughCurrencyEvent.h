#pragma once

#include "game/tables/economy/Cost.h"

namespace Orvane::Shop {

/// The player can't pay this.
struct NotEnoughCurrencyEvent {
    Utils::Cost Cost;
};

}  // namespace Orvane::Shop
