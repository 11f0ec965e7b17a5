#pragma once

#include "game/records/CurrentSeasonData.h"

namespace Orvane {

/// The player has seen the last season off.
struct OnSeasonStartEvent {
    Engine::Share<GameStateSystem::CurrentSeasonData> Data;
};

}  // namespace Orvane
