/*
 * Answers from today's drinks shelf: a drink is on sale when an offer there brings it.
 */
#include "game/rewards/shop/IsDrinkOnSale.h"

#include "game/rewards/shop/ShopDatabases.h"

namespace Orvane::Shop {

bool IsDrinkOnSale(std::uint16_t drinkID) {
    return ShopDrinksDatabase::GetInstance()->GetOfferOfDrink(drinkID) != nullptr;
}

}  // namespace Orvane::Shop
