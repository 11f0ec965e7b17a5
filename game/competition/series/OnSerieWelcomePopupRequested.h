#pragma once

#include "game/records/competition/SeriePlayerData.h"

namespace Orvane {

/// The player has reached a series that he hasn't been welcomed to.
struct OnSerieWelcomePopupRequested {
    Orvane::SeriePlayerData SeriePlayerData;
};

}  // namespace Orvane
