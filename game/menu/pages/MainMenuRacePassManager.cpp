/*
 * Loads the race pass and opens its page whenever a popup request event comes in. LoadPage loads
 * the controller before it listens for requests. Open runs as a detached coroutine that raises the
 * category change and holds packs back until the transition's time has passed.
 */
#include "game/menu/pages/MainMenuRacePassManager.h"

#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/economy/race_pass/RacePassPopupRequestEvent.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuRacePassManager);

Engine::Task<> MainMenuRacePassManager::LoadPage() {
    _racePassController->Load();
    EventBus<RacePassPopupRequestEvent>::Register(
        *this, [this] { Open().Forget("opening the race pass"); });
    return {};
}

Engine::Task<> MainMenuRacePassManager::Open() {
    const Engine::Ref<MainMenuRacePassManager> self(this);
    _packs.Set(true);
    EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = SceneType()});
    co_await Engine::GameDelay(TransitionDuration());
    // The page may be destroyed during the delay, so the reference is tested before the member is
    // touched; OnDestroyed releases the hold in that case.
    if (self) _packs.Set(false);
}

}  // namespace Orvane
