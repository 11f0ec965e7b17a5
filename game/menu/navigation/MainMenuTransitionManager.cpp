/*
 * Moves the menu between sliding pages and overlays, which enter two maps as they register
 * themselves. _currentScene names what is on top, be it a page or an overlay, and _previousScenes
 * is the stack to return to. A category change first closes an overlay on top, then slides to a
 * page or fades in an overlay; the fade event opens and closes overlays directly. A scene has to
 * be registered before it is asked for, since a request for an unknown one ends in a warning.
 */
#include "game/menu/navigation/MainMenuTransitionManager.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuTransitionManager);

void MainMenuTransitionManager::OnCreated() {
    using Manager = MainMenuTransitionManager;
    EventBus<MainMenuManagerRegisteredEvent>::Register(*this, &Manager::OnManagerRegistered);
    EventBus<MainMenuFadeManagerRegisteredEvent>::Register(*this,
                                                           &Manager::OnManagerFadeRegistered);
    EventBus<MainMenuCategoryChangedEvent>::Register(*this, &Manager::OnCategoryChanged);
    EventBus<MainMenuFadeCategoryChangedEvent>::Register(*this, &Manager::OnFadeCategoryChanged);
}

void MainMenuTransitionManager::OnManagerRegistered(const MainMenuManagerRegisteredEvent& event) {
    _sceneManagers[event.SceneType] = &event.SceneManager;
}

void MainMenuTransitionManager::OnManagerFadeRegistered(
    const MainMenuFadeManagerRegisteredEvent& event) {
    _sceneFadeManagers[event.SceneType] = &event.SceneManager;
}

void MainMenuTransitionManager::OnCategoryChanged(const MainMenuCategoryChangedEvent& event) {
    const MainMenuScene target = event.SceneType;
    if (target == _currentScene && !event.Forced) return;
    if (!Page(target) && !Overlay(target)) {
        Engine::Log::Warning(fmt::format("[MENU] There is no page {}.", Engine::EnumName(target)));
        return;
    }

    CloseCurrentFadeScene();
    // Asked again, because closing the overlay may have brought the target back. With Profile over
    // Home, a change to Home hides Profile and is done; otherwise Home would slide to itself and
    // be pushed on the stack.
    if (target == _currentScene && !event.Forced) return;
    if (!Page(target)) {
        ShowFadeSceneOverUnderlyingScene(target);
        return;
    }
    // Slide takes the page to hide from _currentScene, so that changes afterwards. The event comes
    // last, when CurrentScene already tells the new page.
    Slide(target);
    _previousScenes.push_back(_currentScene);
    _currentScene = target;
    _onCategoryChangedEvent.Raise();
}

void MainMenuTransitionManager::OnFadeCategoryChanged(
    const MainMenuFadeCategoryChangedEvent& event) {
    if (event.Show) {
        OpenOverlay(event.SceneType);
    } else {
        CloseOverlay();
    }
}

void MainMenuTransitionManager::OpenOverlay(MainMenuScene overlay) {
    MainMenuFadeSceneManager* const manager = Overlay(overlay);
    if (!manager) {
        Engine::Log::Warning(fmt::format("[MENU] There is no page {} to lay over others.",
                                         Engine::EnumName(overlay)));
        return;
    }
    // A second tap on its button, while it still fades in.
    if (overlay == _currentScene) return;
    // What lies beneath stays shown, even if it is an overlay itself, and closing this one leads
    // back to it.
    _previousScenes.push_back(_currentScene);
    _currentScene = overlay;
    manager->Show();
}

void MainMenuTransitionManager::CloseOverlay() {
    // The overlay on top is closed, whichever scene the event named.
    MainMenuFadeSceneManager* const manager = Overlay(_currentScene);
    if (!manager) return;
    manager->Hide();
    // Has to come before the event, which this manager hears too: it then finds the target already
    // current and does nothing.
    ReturnToPrevious();
    // Everyone else learns which page is beneath.
    EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = _currentScene});
}

void MainMenuTransitionManager::CloseCurrentFadeScene() {
    if (Page(_currentScene)) return;
    if (MainMenuFadeSceneManager* const overlay = Overlay(_currentScene)) {
        overlay->Hide();
        ReturnToPrevious();
    }
}

void MainMenuTransitionManager::ReturnToPrevious() {
    if (_previousScenes.empty()) {
        _currentScene = MainMenuScene::Home;
        return;
    }
    _currentScene = _previousScenes.back();
    _previousScenes.pop_back();
}

void MainMenuTransitionManager::ShowFadeSceneOverUnderlyingScene(MainMenuScene overlay) {
    // The same choice as in ReturnToPrevious, so that closing the overlay leads to the page it was
    // shown over.
    const MainMenuScene beneath =
        _previousScenes.empty() ? MainMenuScene::Home : _previousScenes.back();
    // The overlay goes over the page on top of the stack, not over the one in view. With
    // Customisation in view and [Home] on the stack, the menu slides to Home first. Nothing is
    // pushed, as Home is already there to return to.
    if (beneath != _currentScene && Page(beneath) && Page(_currentScene)) Slide(beneath);
    _currentScene = overlay;
    Overlay(overlay)->Show();
    _onCategoryChangedEvent.Raise();
}

// The target must be a registered page; the callers see to that. If no page is current, the offset
// is compared with itself and nothing is hidden. In a forced change to the page in view, the same
// page is hidden and shown again.
void MainMenuTransitionManager::Slide(MainMenuScene target) {
    MainMenuSceneManager* const next = Page(target);
    MainMenuSceneManager* const present = Page(_currentScene);
    const MainMenuSceneOffset from = present ? present->SceneOffset() : next->SceneOffset();
    const MainMenuSceneOffset direction = (from - next->SceneOffset()).AsDirection();
    if (present) present->Hide(direction);
    next->Show(direction);
}

MainMenuSceneManager* MainMenuTransitionManager::Page(MainMenuScene scene) const {
    // Looked up with find, since the index operator would add an empty entry for an unknown scene.
    const auto found = _sceneManagers.find(scene);
    return found == _sceneManagers.end() ? nullptr : found->second.Get();
}

MainMenuFadeSceneManager* MainMenuTransitionManager::Overlay(MainMenuScene scene) const {
    const auto found = _sceneFadeManagers.find(scene);
    return found == _sceneFadeManagers.end() ? nullptr : found->second.Get();
}

}  // namespace Orvane
