/*
 * Carries a race screen from its creation through loading, showing and hiding to its end. It
 * announces itself on the bus when loaded and withdraws when destroyed. Show and Hide flip one
 * flag as soon as they are called and then either fade the root or slide the panel.
 */
#include "game/race_presentation/screens/RaceSceneManager.h"

#include "engine/animation/Tweens.h"
#include "engine/ui/CanvasGroup.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/RaceManagerRegisteredEvent.h"
#include "game/race/events/RaceManagerUnregisteredEvent.h"
#include "game/race/events/RaceOnSceneVisibleEvent.h"

namespace Orvane::Race {

void RaceSceneManager::OnCreated() {
    _panel.SetRoot(_sceneRoot.Get());
    if (!_isVisible) _panel.Hide();
    // A visible screen starts clear too: OnLoadingComplete fades it in from here.
    if (_useFadeTransition && _sceneRoot)
        _sceneRoot->GetObject().GetOrAdd<Engine::CanvasGroup>().Opacity = 0;
    BaseSceneManager::OnCreated();
}

Engine::Task<> RaceSceneManager::OnLoadingComplete() {
    EventBus<RaceManagerRegisteredEvent>::Raise({_sceneType, this});
    Engine::Task<> filling = Fill();
    // Nobody sees it empty.
    if (_useFadeTransition && _isVisible) Fade(true);
    return filling;
}

// What goes wrong in it belongs to the task: the screen is shown all the same, and leads on.
Engine::Task<> RaceSceneManager::Fill() {
    // LoadScreen may be a plain function that throws before it returns a task. Awaited in this
    // coroutine, that error also lands in the task instead of stopping the fade in
    // OnLoadingComplete.
    co_await LoadScreen();
}

void RaceSceneManager::OnDestroyed() {
    EventBus<RaceManagerUnregisteredEvent>::Raise({_sceneType});
    BaseSceneManager::OnDestroyed();
}

void RaceSceneManager::Show(RaceSceneOffset direction) {
    // The flag tells what was last asked for, not whether the movement has ended, so a repeated
    // call neither moves the screen again nor raises the event twice.
    if (_isVisible) return;
    _isVisible = true;
    if (_useFadeTransition) {
        Fade(true);
    } else {
        _panel.SlideIn(direction, _transitionDuration);
    }
    EventBus<RaceOnSceneVisibleEvent>::Raise({_sceneType});
}

void RaceSceneManager::Hide(std::optional<RaceSceneOffset> direction) {
    if (!_isVisible) return;
    _isVisible = false;
    if (_useFadeTransition) {
        Fade(false);
    } else {
        _panel.SlideOut(direction, _transitionDuration);
    }
}

// Touches follow at once: what fades out hears none any more.
void RaceSceneManager::Fade(bool isShown) {
    if (!_sceneRoot) return;
    // The former fade ends first, or two of them would drive the same opacity.
    _fade.Complete();
    auto& group = _sceneRoot->GetObject().GetOrAdd<Engine::CanvasGroup>();
    group.IsInteractable = isShown;
    group.BlocksTouches = isShown;
    _fade = Engine::Tweens::FadeTo(_sceneRoot->GetObject(), isShown ? 1.0f : 0.0f,
                                   _transitionDuration, {.Ease = Engine::Ease::OutQuad});
}

void RaceSceneManager::CompleteTransition() {
    _panel.Complete();
    _fade.Complete();
}

}  // namespace Orvane::Race
