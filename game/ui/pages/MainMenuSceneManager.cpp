#include "game/ui/pages/MainMenuSceneManager.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/ui/pages/MainMenuManagerRegisteredEvent.h"
#include "game/ui/pages/MenuMenuOnSceneVisibleEvent.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuSceneManager);

void MainMenuSceneManager::OnCreated() {
    _panel.SetRoot(_sceneRoot.Get());
    BaseSceneManager::OnCreated();
}

Engine::Task<> MainMenuSceneManager::OnLoadingComplete() {
    EventBus<MainMenuManagerRegisteredEvent>::Raise(
        {.SceneType = _sceneType, .SceneManager = *this});
    // The menu begins at Home. The others wait beside the screen, and are filled there. A page that
    // was opened alone has nobody who would call it in.
    const bool hasMenu = EventBus<MainMenuManagerRegisteredEvent>::CountListeners() > 0;
    if (hasMenu && _sceneType != MainMenuScene::Home) {
        Hide();
        _panel.Complete();
    }
    co_await LoadPage();
}

void MainMenuSceneManager::Show(MainMenuSceneOffset direction) {
    if (_isVisible) return;
    _panel.SlideIn(direction, _transitionDuration);
    _isVisible = true;
    OnSceneVisible.Raise();
    EventBus<MenuMenuOnSceneVisibleEvent>::Raise({.SceneType = _sceneType});
    EventBus<MainMenuHUDEvent>::Raise({.HUDState = _hudState});
}

void MainMenuSceneManager::Hide(std::optional<MainMenuSceneOffset> direction) {
    if (!_isVisible) return;
    _panel.SlideOut(direction, _transitionDuration);
    _isVisible = false;
}

}  // namespace Orvane
