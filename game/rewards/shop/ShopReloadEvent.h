#pragma once

#include <cstdint>
#include "game/terms/DataType.h"

namespace Orvane::Shop {

/// The player has got this, so prices, counts and offers may look different.
struct ShopReloadEvent {
    Orvane::DataType DataType = Orvane::DataType::UNKNOWN;
    std::uint16_t ID = 0;
};

}  // namespace Orvane::Shop
