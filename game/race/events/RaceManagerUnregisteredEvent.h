#pragma once

#include "game/race/events/RaceScene.h"

namespace Orvane::Race {

/// A screen of the race is gone.
struct RaceManagerUnregisteredEvent {
    RaceScene SceneType = RaceScene::Default;
};

}  // namespace Orvane::Race
