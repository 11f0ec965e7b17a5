/*
 * Answers back requests from a stack of pages: a change to another page pushes the one that was
 * left, and a request pops the newest and raises a page change to it, or to Home if the stack is
 * empty.
 */
#include "game/menu/navigation/MainMenuBackManager.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/ui/pages/BackManagerEvent.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuBackManager);

void MainMenuBackManager::OnCreated() {
    EventBus<MainMenuCategoryChangedEvent>::Register(*this,
                                                     &MainMenuBackManager::OnCategoryChanged);
    EventBus<BackManagerEvent>::Register(*this, &MainMenuBackManager::OnBackRequested);
}

void MainMenuBackManager::OnCategoryChanged(const MainMenuCategoryChangedEvent& event) {
    if (event.SceneType == _currentScene) return;
    _history.push_back(_currentScene);
    _currentScene = event.SceneType;
}

void MainMenuBackManager::OnBackRequested() {
    MainMenuScene target = MainMenuScene::Home;
    if (!_history.empty()) {
        target = _history.back();
        _history.pop_back();
    }
    // The handler above hears this as well and pushes the page being left, so _currentScene must
    // still name that one. From Home to Customisation the stack is [Home]; going back leaves
    // [Customisation].
    EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = target});
    _currentScene = target;
}

}  // namespace Orvane
