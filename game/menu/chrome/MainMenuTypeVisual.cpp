/*
 * Switches two lists of objects on with their page and off with any other. When hiding, the first
 * list goes at once and the second after a delay; when showing, both come together. Each Switch
 * outdates the one before, so the latest request wins.
 */
#include "game/menu/chrome/MainMenuTypeVisual.h"

#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/core/events/EventBus.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuTypeVisual);

namespace {

constexpr float UsualHideDelay = 0.5f;  // s

void SetActive(const std::vector<Engine::Ref<Engine::Object>>& objects, bool isActive) {
    for (const auto& object : objects)
        if (object) object->SetActive(isActive);
}

}  // namespace

void MainMenuTypeVisual::OnCreated() {
    EventBus<MainMenuCategoryChangedEvent>::Register(
        *this, &MainMenuTypeVisual::OnMainMenuCategoryChangedEvent);
}

void MainMenuTypeVisual::OnMainMenuCategoryChangedEvent(const MainMenuCategoryChangedEvent& event) {
    if (event.SceneType != _sceneTypeToShow) {
        // Two transitions long: with a duration of 0.2 s the objects stay for 0.4 s.
        const float delay = _mainMenuSceneManager ? 2 * _mainMenuSceneManager->TransitionDuration()
                                                  : UsualHideDelay;
        Switch(false, delay).Forget("hiding what belongs to a page");
        return;
    }
    Switch(true, 0).Forget("showing what belongs to a page");
    Engine::Scene* const scene = GetObject().Scene();
    if (_setActiveScene && scene && scene->IsLoaded()) Engine::Scenes::SetActive(*scene);
}

Engine::Task<> MainMenuTypeVisual::Switch(bool isShown, float delay) {
    const Engine::Latest::Run run = _switch.Begin();
    if (isShown) co_await Engine::NextFrame();
    // The page may have been left again during the frame, and its objects must not appear after
    // that.
    if (run.IsOutdated()) co_return;
    SetActive(_objectsToShowInstantInSceneType, isShown);
    if (delay > 0)
        co_await Engine::Delay(std::chrono::milliseconds(static_cast<int>(delay * 1000)));
    // Coming back within the delay outdates this run, so the objects of the page that is shown
    // again aren't hidden late.
    if (run.IsOutdated()) co_return;
    SetActive(_objectsToShowInSceneType, isShown);
}

}  // namespace Orvane
