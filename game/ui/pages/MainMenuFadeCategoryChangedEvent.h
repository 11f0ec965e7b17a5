#pragma once

#include "game/ui/pages/MainMenuScene.h"

namespace Orvane {

/// Opens a page that lies over the others, or closes the one that is open.
struct MainMenuFadeCategoryChangedEvent {
    MainMenuScene SceneType = MainMenuScene::Home;
    bool Show = true;
};

}  // namespace Orvane
