#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane::Shop::Utils {

/// The shelves. On the one of the drinks' popup, a drink is sold in several amounts.
enum class ShopType {
    NONE = -1,
    Daily = 0,
    Drinks = 2,
    SoftCurrency,
    HardCurrency,
    Season,
    Bikes,
    DrinksPopup
};
BOOST_DESCRIBE_ENUM(ShopType, NONE, Daily, Drinks, SoftCurrency, HardCurrency, Season, Bikes,
                    DrinksPopup)

}  // namespace Orvane::Shop::Utils
