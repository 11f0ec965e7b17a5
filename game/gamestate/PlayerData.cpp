/*
 * Creates the profile of a new guest, and saves and announces changes to it.
 */
#include "game/gamestate/PlayerData.h"

#include <fmt/format.h>

#include "engine/base/DateText.h"
#include "engine/base/DateTime.h"
#include "engine/base/Random.h"
#include "game/core/service/ServiceLocator.h"
#include "game/gamestate/IGameStateService.h"

namespace Orvane::GameStateSystem {

// The save is started but not awaited, so listeners may hear of the change before it is stored.
// Without a game-state service they are still told, but nothing is saved.
void PlayerData::SetDirty() {
    if (Service::ServiceLocator::Current().Has<IGameStateService>())
        Service::ServiceLocator::Current().Get<IGameStateService>()->PlayerSave().Forget(
            "saving the player's profile");
    OnBecomeDirty.Raise();
}

Engine::Share<PlayerData> PlayerData::CreateDefault() {
    Engine::Share<PlayerData> player = Engine::MakeShare<PlayerData>();
    player->Name = fmt::format("GUEST_{}", Engine::Random::Shared().Integer(1000, 9999));
    player->DaysStreak = 1;
    player->JoinedDate = Engine::DateText(Engine::DateTime::UtcNow(), "o");
    return player;
}

}  // namespace Orvane::GameStateSystem
