#pragma once

#include <memory>

#include "game/rewards/shop/ShopType.h"
#include "game/tables/cards/BikePartData.h"
#include "game/tables/cards/DrinkData.h"
#include "game/tables/cards/PilotData.h"

namespace Orvane {

/// Asks for the large view of a card.
template <class T>
struct CardPopupRequestEvent {
    std::shared_ptr<T> CardData;
};

struct PilotPopupRequestEvent : CardPopupRequestEvent<PilotData> {};
struct BikePartPopupRequestEvent : CardPopupRequestEvent<BikePartData> {};
struct DrinkPopupRequestEvent : CardPopupRequestEvent<DrinkData> {
    /// Whose price holds there: the season's shelf asks for tickets, and any other for coins.
    Shop::Utils::ShopType ShopType = Shop::Utils::ShopType::NONE;
};

}  // namespace Orvane
