#include "game/gamestate/SceneGameStateService.h"

#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/core/constants/Keys.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::GameStateSystem {

using namespace Engine;
using Service::ServiceLocator;

REGISTER_COMPONENT(SceneGameStateService);

namespace {

Task<> Save(std::string_view key, ProfileValue value) {
    return ServiceLocator::Current().Need<IProfileService>()->SaveData(std::string(key),
                                                                       std::move(value), true);
}

template <class T>
Task<Share<T>> Load(std::string_view key, bool isPublic = true) {
    const auto profile = ServiceLocator::Current().Need<IProfileService>();
    std::optional<T> stored = co_await profile->LoadData<T>(std::string(key), isPublic);
    co_return stored ? MakeShare<T>(std::move(*stored)) : nullptr;
}

}  // namespace

void SceneGameStateService::OnCreated() {
    GetObject().SurviveSceneLoads();
}

Task<> SceneGameStateService::OnRegistered() {
    _saveLoadService = ServiceLocator::Current().Need<LocalSave::ISaveLoadService>();
    GameState state{.LocalData = _saveLoadService->Load()};
    state.Player = co_await Load<PlayerData>(Keys::GAME_STATE_PLAYER);
    state.Stats = co_await Load<StatsData>(Keys::GAME_STATE_STATS);
    state.Inventory = co_await Load<InventoryData>(Keys::GAME_STATE_INVENTORY, false);
    const bool isNewPlayer = !state.Player;
    if (isNewPlayer) state.Player = PlayerData::CreateDefault();
    if (!state.Stats) state.Stats = MakeShare<StatsData>();
    if (!state.Inventory) state.Inventory = MakeShare<InventoryData>();
    state.LocalData->HasJustBooted = true;
    _state = std::move(state);
    if (!isNewPlayer) co_return;
    co_await PlayerSave();
    co_await StatsSave();
}

Task<> SceneGameStateService::OnUnregistered() {
    if (IsAlive()) GetObject().Destroy();
    co_return;
}

Task<> SceneGameStateService::PlayerSave() {
    return Save(Keys::GAME_STATE_PLAYER, _state.Player);
}

Task<> SceneGameStateService::StatsSave() {
    return Save(Keys::GAME_STATE_STATS, _state.Stats);
}

}  // namespace Orvane::GameStateSystem
