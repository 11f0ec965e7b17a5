/*
 * Once loading is complete, removes expired modifiers first and then returns the task that settles
 * day and season, so that whoever awaits this one waits for that.
 */
#include "game/menu/chrome/MainMenuGlobalHUDManager.h"

#include "engine/scene/Register.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/GameState.h"
#include "game/records/TemporaryModifiersData.h"
#include "game/records/competition/SettleDayAndSeason.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuGlobalHUDManager);

Engine::Task<> MainMenuGlobalHUDManager::OnLoadingComplete() {
    TemporaryModifiersData::RemoveExpiredModifiers();
    return GameStateSystem::SettleDayAndSeason();
}

}  // namespace Orvane
