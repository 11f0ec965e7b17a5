#pragma once

#include "game/race/events/RaceScene.h"

namespace Orvane::Race {

/// Asks for another screen of the race.
struct RaceCategoryChangedEvent {
    RaceScene SceneType = RaceScene::Default;
};

}  // namespace Orvane::Race
