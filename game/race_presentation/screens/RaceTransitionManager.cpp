/*
 * Keeps the loaded screens of a race and switches between them. Screens enter and leave the list
 * by events on the bus, and a third event asks for a change. The change finds the present and the
 * next screen by type, moves both in one direction and remembers the new one.
 */
#include "game/race_presentation/screens/RaceTransitionManager.h"

#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/RaceCategoryChangedEvent.h"
#include "game/race/events/RaceManagerUnregisteredEvent.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceTransitionManager);

void RaceTransitionManager::OnCreated() {
    EventBus<RaceManagerRegisteredEvent>::Register(*this, &RaceTransitionManager::Register);
    EventBus<RaceManagerUnregisteredEvent>::Register(
        *this, [this](const RaceManagerUnregisteredEvent& event) {
            // References whose screen is gone are dropped along with the one that leaves.
            std::erase_if(_sceneManagers, [&](const auto& screen) {
                return !screen || screen->SceneType() == event.SceneType;
            });
        });
    EventBus<RaceCategoryChangedEvent>::Register(
        *this, [this](const RaceCategoryChangedEvent& event) { Change(event.SceneType); });
}

void RaceTransitionManager::Register(const RaceManagerRegisteredEvent& event) {
    // The first screen of a type stays; a second one is reported and never shown by a change.
    if (Find(event.SceneType)) {
        Engine::Log::Error(
            fmt::format("[RACE] There is a screen {} already.", Engine::EnumName(event.SceneType)));
        return;
    }
    _sceneManagers.push_back(event.SceneManager);
}

void RaceTransitionManager::Change(RaceScene target) {
    if (target == _currentScene) return;
    RaceSceneManager* present = Find(_currentScene);
    // If the current type has no screen, the first one other than the target is taken as present.
    if (!present) present = FirstThat([target](RaceScene scene) { return scene != target; });
    RaceSceneManager* const next =
        target == RaceScene::Default
            ? FirstThat([](RaceScene scene) { return scene != RaceScene::Settings; })
            : Find(target);
    // Checked before anything is hidden, so a failed change leaves the present screen in view.
    if (!next) {
        Engine::Log::Warning(
            fmt::format("[RACE] There is no screen {}.", Engine::EnumName(target)));
        return;
    }
    // Without a present screen the two cells are the same and their difference is zero.
    const RaceSceneOffset from = present ? present->SceneOffset() : next->SceneOffset();
    const RaceSceneOffset direction = (from - next->SceneOffset()).AsDirection();
    // Hiding comes first: when the settings close, that sets time going again before the next
    // screen moves in.
    if (present) present->Hide(direction);
    next->Show(direction);
    // The type of the screen found is kept, so `Default` isn't stored in place of a real one.
    _currentScene = next->SceneType();
}

RaceSceneManager* RaceTransitionManager::Find(RaceScene scene) const {
    return FirstThat([scene](RaceScene other) { return other == scene; });
}

template <class Fits>
RaceSceneManager* RaceTransitionManager::FirstThat(const Fits& fits) const {
    // The order of registration decides when several screens fit.
    for (const Engine::Ref<RaceSceneManager>& screen : _sceneManagers)
        if (screen && fits(screen->SceneType())) return screen.Get();
    return nullptr;
}

}  // namespace Orvane::Race
