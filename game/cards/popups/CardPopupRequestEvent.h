#pragma once

#include <memory>

#include "game/records/cards/BikePartData.h"
#include "game/records/cards/DrinkData.h"
#include "game/records/cards/PilotData.h"

namespace Orvane {

/// Asks for the large view of a card.
template <class T>
struct CardPopupRequestEvent {
    std::shared_ptr<T> CardData;
};

struct PilotPopupRequestEvent : CardPopupRequestEvent<PilotData> {};
struct BikePartPopupRequestEvent : CardPopupRequestEvent<BikePartData> {};
struct DrinkPopupRequestEvent : CardPopupRequestEvent<DrinkData> {};

}  // namespace Orvane
