#include "game/gamestate/SceneGameStateService.h"

#include <algorithm>

#include "engine/base/Join.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/cards/TeamFactory.h"
#include "game/core/service/ServiceLocator.h"
#include "game/gamestate/IProfileService.h"
#include "game/gamestate/PlayerDataFactory.h"

namespace Orvane::GameStateSystem {

using namespace Engine;
using Service::ServiceLocator;

REGISTER_COMPONENT(SceneGameStateService);

namespace {

template <class T>
Task<Share<T>> Load(std::string_view key, bool isPublic) {
    const auto profile = ServiceLocator::Current().Need<IProfileService>();
    std::optional<T> stored = co_await profile->LoadData<T>(std::string(key), isPublic);
    co_return stored ? MakeShare<T>(std::move(*stored)) : nullptr;
}

template <auto Member>
ProfileValue ValueOf(const GameState& state) {
    return state.*Member;
}
template <auto Member>
Task<> LoadInto(GameState& state, std::string_view key, bool isPublic) {
    using Record = std::remove_cvref_t<decltype(*(state.*Member))>;
    state.*Member = co_await Load<Record>(key, isPublic);
    if (!(state.*Member)) state.*Member = MakeShare<Record>();
}

ProfileValue InventoryOf(const GameState& state) {
    return state.Inventory->Data;
}
Task<> LoadInventory(GameState& state, std::string_view key, bool isPublic) {
    const Share<InventoryData> data = co_await Load<InventoryData>(key, isPublic);
    state.Inventory = data ? MakeShare<Inventory>(data) : MakeShare<Inventory>();
}

Task<> LoadPlayer(GameState& state, std::string_view key, bool isPublic) {
    state.Player = co_await Load<PlayerData>(key, isPublic);
    if (!state.Player) state.Player = co_await PlayerDataFactory::CreateDefaultPlayerData();
}

Task<> LoadTeams(GameState& state, std::string_view key, bool isPublic) {
    constexpr std::size_t LineUps = 3;
    state.AllTeamsData = co_await Load<Teams::AllTeamsData>(key, isPublic);
    if (!state.AllTeamsData || state.AllTeamsData->teamConfigs.size() != LineUps)
        state.AllTeamsData = Teams::TeamFactory::CreateDefaultAllTeamsData();
}

struct Record {
    std::string_view Key;
    bool IsPublic;
    ProfileValue (*Value)(const GameState&);
    Task<> (*Load)(GameState&, std::string_view key, bool isPublic);
};

template <auto Member>
constexpr Record Row(std::string_view key, bool isPublic = false) {
    return {key, isPublic, ValueOf<Member>, LoadInto<Member>};
}

constexpr Record Records[] = {
    {Keys::GAME_STATE_PLAYER, true, ValueOf<&GameState::Player>, LoadPlayer},
    Row<&GameState::Stats>(Keys::GAME_STATE_STATS, true),
    {Keys::GAME_STATE_INVENTORY, false, InventoryOf, LoadInventory},
    Row<&GameState::CurrencyData>(Keys::GAME_STATE_CURRENCY),
    {Keys::GAME_STATE_TEAM, true, ValueOf<&GameState::AllTeamsData>, LoadTeams},
    Row<&GameState::SeriesPlayerData>(Keys::GAME_STATE_SERIES, true),
    Row<&GameState::GrandPrixPlayerDatas>(Keys::GAME_STATE_GRAND_PRIX),
    Row<&GameState::LeagueGameStateData>(Keys::GAME_STATE_LEAGUE),
    Row<&GameState::SeasonRacePassPlayerData>(Keys::GAME_STATE_RACE_PASS),
    Row<&GameState::ChallengesGameStateData>(Keys::GAME_STATE_CHALLENGES),
    Row<&GameState::SeasonData>(Keys::GAME_STATE_SEASON),
    Row<&GameState::DailyData>(Keys::GAME_STATE_DAILY_DATA),
    Row<&GameState::TemporaryModifiersData>(Keys::GAME_STATE_TEMPORARY_MODIFIERS),
    Row<&GameState::Buddies>(Keys::GAME_STATE_BUDDIES),
    Row<&GameState::RecentOpponentsData>(Keys::GAME_STATE_RECENT_OPPONENTS),
};

}  // namespace

void SceneGameStateService::OnCreated() {
    GetObject().SurviveSceneLoads();
}

Task<> SceneGameStateService::OnRegistered() {
    _saveLoadService = ServiceLocator::Current().Need<LocalSave::ISaveLoadService>();
    _state = {.LocalData = _saveLoadService->Load()};
    _state.LocalData->HasJustBooted = true;
    std::vector<Task<>> loads;
    for (const Record& record : Records)
        loads.push_back(record.Load(_state, record.Key, record.IsPublic));
    co_await AllOf(std::move(loads));
}

Task<> SceneGameStateService::OnUnregistered() {
    if (IsAlive()) GetObject().Destroy();
    co_return;
}

Task<> SceneGameStateService::GlobalSave() {
    LocalSave();
    ProfileValues own;
    ProfileValues others;
    for (const Record& record : Records)
        (record.IsPublic ? others : own).Set(std::string(record.Key), record.Value(_state));
    const auto profile = ServiceLocator::Current().Need<IProfileService>();
    co_await AllOf(profile->SaveData(std::move(own), false, true),
                   profile->SaveData(std::move(others), true, true));
}

Task<> SceneGameStateService::Save(std::string_view key) {
    const auto* record = std::ranges::find(Records, key, &Record::Key);
    if (record == std::end(Records))
        throw InvalidOperation("no record is kept as " + std::string(key));
    return ServiceLocator::Current().Need<IProfileService>()->SaveData(
        std::string(key), record->Value(_state), record->IsPublic);
}

}  // namespace Orvane::GameStateSystem
