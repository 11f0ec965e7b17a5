#pragma once

#include "game/ui/pages/MainMenuScene.h"

namespace Orvane {

/// A page of the menu has come into view.
struct MenuMenuOnSceneVisibleEvent {
    MainMenuScene SceneType = MainMenuScene::Home;
};

}  // namespace Orvane
