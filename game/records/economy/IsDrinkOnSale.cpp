/*
 * A drink is on sale exactly when the drinks shop has an offer for it.
 */
#include "game/records/economy/IsDrinkOnSale.h"

#include "game/records/economy/ShopDatabases.h"

namespace Orvane::Shop {

bool IsDrinkOnSale(std::uint16_t drinkID) {
    return ShopDrinksDatabase::GetInstance()->GetOfferOfDrink(drinkID) != nullptr;
}

}  // namespace Orvane::Shop
