#pragma once

#include "game/race/events/RaceScene.h"

namespace Orvane::Race {

/// A screen of the race begins to show.
struct RaceOnSceneVisibleEvent {
    RaceScene SceneType = RaceScene::Default;
};

}  // namespace Orvane::Race
