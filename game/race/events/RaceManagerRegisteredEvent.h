#pragma once

#include "engine/base/Ref.h"
#include "game/race/events/RaceScene.h"

namespace Orvane::Race {

class RaceSceneManager;

/// A screen of the race has loaded and can be shown.
struct RaceManagerRegisteredEvent {
    RaceScene SceneType = RaceScene::Default;
    Engine::Ref<RaceSceneManager> SceneManager;
};

}  // namespace Orvane::Race
