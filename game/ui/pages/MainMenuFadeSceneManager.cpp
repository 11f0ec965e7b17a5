#include "game/ui/pages/MainMenuFadeSceneManager.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "game/ui/pages/MainMenuManagerRegisteredEvent.h"
#include "game/ui/pages/MenuMenuOnSceneVisibleEvent.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuFadeSceneManager);

void MainMenuFadeSceneManager::OnStarted() {
    EventBus<MainMenuFadeManagerRegisteredEvent>::Raise(
        {.SceneType = _sceneType, .SceneManager = *this});
}

Engine::Task<> MainMenuFadeSceneManager::OnLoadingComplete() {
    // One that was opened alone has nobody who would call it in.
    if (EventBus<MainMenuFadeManagerRegisteredEvent>::CountListeners() == 0) {
        Show();
    } else {
        Hide();
    }
    _fade.Complete();
    co_await LoadPage();
}

void MainMenuFadeSceneManager::Show() {
    _fade.Complete();
    _isVisible = true;
    Fade(1);
    OnSceneVisible.Raise();
    EventBus<MenuMenuOnSceneVisibleEvent>::Raise({.SceneType = _sceneType});
}

void MainMenuFadeSceneManager::Hide() {
    _fade.Complete();
    _isVisible = false;
    Fade(0);
}

void MainMenuFadeSceneManager::Fade(float target) {
    if (!_sceneRoot) return;
    // Touches follow at once: what fades out hears none any more.
    _sceneRoot->IsInteractable = _isVisible;
    _sceneRoot->BlocksTouches = _isVisible;
    Engine::TweenOptions options{.Ease = Engine::Ease::InOutCubic, .Owner = this};
    if (target > 0) {
        // Who opens it by its own event tells nobody else: the footer and the way back hear it
        // here.
        options.OnCompleted = [this] {
            EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = _sceneType});
        };
    }
    _fade = Engine::Tweens::FadeTo(_sceneRoot->GetObject(), target, _transitionDuration, options);
}

}  // namespace Orvane
