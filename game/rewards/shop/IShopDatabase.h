#pragma once

#include <vector>

#include "game/core/time/TimeResetUtils.h"
#include "game/rewards/shop/ShopElementData.h"

namespace Orvane::Shop {

/// What a shelf offers now.
class IShopDatabase {
public:
    using Offer = std::shared_ptr<ShopElementData>;

    virtual ~IShopDatabase() = default;

    virtual std::vector<Offer> Offers() const = 0;
    /// When it changes, as its table says.
    virtual const TimeReset::Utils::TimeResetConfig& ResetConfig() const = 0;
    /// None when the shelf doesn't have it.
    virtual Offer GetOffer(std::uint16_t id) const = 0;
    /// The offer that brings this drink; none when there is none.
    virtual Offer GetOfferOfDrink(std::uint16_t drinkID) const = 0;
};

}  // namespace Orvane::Shop
