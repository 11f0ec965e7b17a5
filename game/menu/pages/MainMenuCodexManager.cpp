/*
 * Shows the page through its base class, then has the codex shown anew.
 */
#include "game/menu/pages/MainMenuCodexManager.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuCodexManager);

void MainMenuCodexManager::Show() {
    MainMenuFadeSceneManager::Show();
    _codexManager->ShowCodex();
}

}  // namespace Orvane
