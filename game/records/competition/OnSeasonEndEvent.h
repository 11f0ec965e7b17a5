#pragma once

#include "game/records/competition/SeasonResultData.h"

namespace Orvane {

/// A finished season is to be shown, with its rewards.
struct OnSeasonEndEvent {
    GameStateSystem::SeasonResultData Data;
};

}  // namespace Orvane
