#include "game/ui/pages/MainMenu3DSceneManager.h"

namespace Orvane {

void MainMenu3DSceneManager::Show(MainMenuSceneOffset direction) {
    MainMenuSceneManager::Show(direction);
    GrabFocus();
}

void MainMenu3DSceneManager::Hide(std::optional<MainMenuSceneOffset> direction) {
    MainMenuSceneManager::Hide(direction);
    EndSlide();  // its stage is gone, and it would slide over that of the next page
    ReleaseFocus();
}

void MainMenu3DSceneManager::GrabFocus() {
    _hasFocus = true;
    if (_stage) _stage->SetActive(true);
    _camera->SetPriority(1);
}

void MainMenu3DSceneManager::ReleaseFocus() {
    _hasFocus = false;
    _camera->SetPriority(0);
    if (_stage) _stage->SetActive(false);
}

}  // namespace Orvane
