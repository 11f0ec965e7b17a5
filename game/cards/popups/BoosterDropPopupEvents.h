#pragma once

#include "game/rewards/boosters/BoosterData.h"

namespace Orvane {

/// Asks for the list of what a pack can hold in a series.
struct OnRequestBoosterDropPopup {
    std::shared_ptr<const Boosters::BoosterData> BoosterData;
    std::uint16_t SerieID = 1;
};

/// That list has been closed.
struct OnCloseBoosterDropPopup {};

}  // namespace Orvane
