#pragma once

#include "game/records/CurrentSeasonData.h"

namespace Orvane {

/// A new season has begun, and once more when the player has seen the last one off.
struct OnSeasonStartEvent {
    Engine::Share<const GameStateSystem::CurrentSeasonData> Data;
};

}  // namespace Orvane
