/*
 * Turns a cost into the text of a price label; an amount of 0 gives the localised text for free,
 * and hasEnough then plays no part.
 */
#include "game/economy/shop/PriceText.h"

#include <fmt/format.h>

#include "engine/assets/Localisation.h"
#include "game/core/utils/IntExtensions.h"
#include "game/economy/Keys.h"
#include "game/records/economy/CurrencyUtils.h"

namespace Orvane::Shop {

std::string PriceText(const Utils::Cost& cost, bool hasEnough) {
    if (cost.Amount > 0)
        return fmt::format("{} {}", CurrencyUtils::GetCurrencyIconKey(cost.CurrencyType, hasEnough),
                           Orvane::Utils::ToDisplayString(cost.Amount));
    return Engine::Localisation::TextOf(Keys::LOCA_SHOP_FREE);
}

}  // namespace Orvane::Shop
