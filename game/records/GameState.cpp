/*
 * Finds the player's state through the service locator, and swaps, saves and disposes its records
 * as one set. Each of these expands ORVANE_RECORDS with its own short-lived ROW, so a new row in
 * that list is covered here without further code. LocalData is not in the list and needs its own
 * line each time.
 */
#include "game/records/GameState.h"

#include "game/core/service/Reboot.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/AllTeamsData.h"
#include "game/records/BuddiesData.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/CurrencyData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/GrandPrixPlayerDatas.h"
#include "game/records/IGameStateService.h"
#include "game/records/Inventory.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/LocalData.h"
#include "game/records/PlayerData.h"
#include "game/records/RecentOpponentsData.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/TemporaryModifiersData.h"

namespace Orvane::GameStateSystem {

GameState& GameState::Current() {
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    // While the game restarts, whoever still works on its old state ends without a word.
    if (Service::IsRebooting() && !services.Has<IGameStateService>()) throw Engine::Cancelled();
    return services.Need<IGameStateService>()->State();
}

// Defaulted here, where the record classes are complete; the header only declares them.
GameState::GameState() = default;
GameState::GameState(const GameState& other) = default;
GameState::GameState(GameState&& other) noexcept = default;
GameState::~GameState() = default;

// The argument is already a separate state, so a failed copy leaves this one untouched. The
// records held before go with it at the end.
GameState& GameState::operator=(GameState other) noexcept {
    std::swap(LocalData, other.LocalData);
#define ROW(Class, Member, ...) std::swap(Member, other.Member);
    ORVANE_RECORDS(ROW)
#undef ROW
    return *this;
}

// Inventory must be set, as it is followed without a check.
const Engine::Share<const InventoryData>& GameState::Collection() const {
    return Inventory->Data;
}

// A state may lack records, so each is checked. The Inventory row passes the call on to its
// InventoryData, which has the key and the listeners.
void GameState::SetDirty() const {
    if (LocalData) LocalData->SetDirty();
#define ROW(Class, Member, ...) \
    if (Member) Member->SetDirty();
    ORVANE_RECORDS(ROW)
#undef ROW
}

void GameState::Dispose() {
    if (LocalData) LocalData->Dispose();
#define ROW(Class, Member, ...) \
    if (Member) Member->Dispose();
    ORVANE_RECORDS(ROW)
#undef ROW
}

}  // namespace Orvane::GameStateSystem
