#pragma once

#include "game/ui/pages/MainMenuScene.h"

namespace Orvane {

/// Asks for a page of the main menu.
struct MainMenuCategoryChangedEvent {
    MainMenuScene SceneType = MainMenuScene::Home;
    bool Forced = false;  // also when the page is already there
};

}  // namespace Orvane
