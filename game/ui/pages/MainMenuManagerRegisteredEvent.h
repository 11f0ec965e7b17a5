#pragma once

#include "game/ui/pages/MainMenuScene.h"

namespace Orvane {

class MainMenuSceneManager;
class MainMenuFadeSceneManager;

/// A page that slides is ready.
struct MainMenuManagerRegisteredEvent {
    MainMenuScene SceneType;
    MainMenuSceneManager& SceneManager;
};

/// A page that lies over the others is ready.
struct MainMenuFadeManagerRegisteredEvent {
    MainMenuScene SceneType;
    MainMenuFadeSceneManager& SceneManager;
};

}  // namespace Orvane
