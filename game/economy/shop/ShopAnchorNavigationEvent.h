#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane::Shop {
namespace Utils {

/// The places in the shop to which others lead.
enum class ShopAnchors { RacePass, Season, Booster, Drinks, SoftCurrency, HardCurrency, Bikes };
BOOST_DESCRIBE_ENUM(ShopAnchors, RacePass, Season, Booster, Drinks, SoftCurrency, HardCurrency,
                    Bikes)

/// Asks the shop to scroll there. The page itself must be asked for separately.
struct ShopAnchorNavigationEvent {
    ShopAnchors Anchor = ShopAnchors::RacePass;
};

}  // namespace Utils

/// Off where popups are there without the menu, as before a race.
bool IsShopOpen();
/// Opens the shop's page at a shelf.
void GoToShelf(Utils::ShopAnchors shelf);

}  // namespace Orvane::Shop
