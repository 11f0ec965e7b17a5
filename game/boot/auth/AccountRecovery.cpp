/*
 * Signs the player in while the game runs offline, swaps in the cloud's services and reads the
 * stored records, to tell whether the account holds a game with progress. A non-empty inventory
 * decides that; without one, or after a failure, the offline services are put back. Searches share
 * one counter: each takes a number, and after an await it compares this with the newest, so a
 * search overtaken by another or by the game's end stops with Cancelled.
 */
#include "game/boot/auth/AccountRecovery.h"

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/cloud/Backend.h"
#include "engine/cloud/IGamesPlatform.h"
#include "game/boot/auth/AuthSystem.h"
#include "game/core/events/EventBus.h"
#include "game/core/events/LoadingSpinnerEvent.h"
#include "game/core/service/InThisGame.h"
#include "game/core/service/OneGame.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/AllTeamsData.h"
#include "game/records/IGameStateService.h"
#include "game/records/Inventory.h"
#include "game/records/Keys.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/PlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/saving/CloudProfileService.h"
#include "game/saving/OfflineProfileService.h"
#include "game/services/remote/CloudRemoteDataService.h"
#include "game/services/remote/OfflineRemoteDataService.h"

namespace Orvane::AccountRecovery {

using namespace Engine;
using namespace GameStateSystem;
using Service::InThisGame;
using Service::ServiceLocator;

namespace {

// What is looked for before the tutorial may be found after its end, or in the next game. By then
// it must neither ask the player nor take the services away.
std::uint32_t newestSearch = 0;
// The comma expression registers the hook and then yields true for the constant. If search 1 is
// running when the game ends, the counter becomes 2 and its next check throws.
[[maybe_unused]] const bool endsWithGame = (OneGame::AtItsEnd([] { ++newestSearch; }), true);

void EndIfOutdated(std::uint32_t number) {
    if (number != newestSearch) throw Cancelled();
}

// Takes the number at its own start, since ReturnToOfflineServices is also called from outside a
// search. If a newer search begins during the first registration, the second is left out, so the
// profile of an outdated call does not replace the newer one.
template <class RemoteData, class Profile>
Task<> UseServices() {
    const std::uint32_t number = newestSearch;
    ServiceLocator& services = ServiceLocator::Current();
    co_await InThisGame(
        services.RegisterOrReplaceAsync<IRemoteDataService>(MakeShare<RemoteData>()));
    EndIfOutdated(number);
    co_await InThisGame(services.RegisterOrReplaceAsync<IProfileService>(MakeShare<Profile>()));
}

// With nothing stored under the key, the record stays as it was, which is null for the callers
// here.
template <class T>
Task<> Load(std::string_view key, Share<const T>& record) {
    const auto profile = ServiceLocator::Current().Need<IProfileService>();
    std::optional<T> stored = co_await profile->LoadData<T>(std::string(key));
    if (stored) record = MakeShare<T>(std::move(*stored));
}

Task<std::optional<GameState>> Search(std::uint32_t number) {
    co_await AuthSystem::TryAuth(true);
    EndIfOutdated(number);
    // Both the cloud and the games platform must know the player. No service has been replaced
    // yet, so nothing has to be put back.
    if (!Cloud::Backend::Current().Accounts->IsSignedIn() ||
        !Cloud::IGamesPlatform::Current()->IsAuthenticated()) {
        Log::Info("[ACCOUNT RECOVERY] No social account found or authentication failed.");
        co_return std::nullopt;
    }
    co_await UseServices<CloudRemoteDataService, CloudProfileService>();
    GameState found;
    Share<const InventoryData> inventory;
    co_await Load(Keys::GAME_STATE_INVENTORY, inventory);
    EndIfOutdated(number);
    if (!inventory || inventory->Items.empty()) {
        Log::Info(
            "[ACCOUNT RECOVERY] Social account found but it has no saved progress (empty "
            "inventory).");
        co_await ReturnToOfflineServices();
        co_return std::nullopt;
    }
    Log::Info("[ACCOUNT RECOVERY] Social account found and it has saved progress.");
    const auto collection = MakeShare<Inventory>();
    collection->Data = inventory;
    found.Inventory = collection;
    // Only the inventory is required, so each of these records may be null in the result.
    // RecoverAccount checks the number again before it gives them out.
    co_await Load(Keys::GAME_STATE_PLAYER, found.Player);
    co_await Load(Keys::GAME_STATE_STATS, found.Stats);
    co_await Load(Keys::GAME_STATE_TEAM, found.AllTeamsData);
    co_await Load(Keys::GAME_STATE_LEAGUE, found.LeagueGameStateData);
    co_await Load(Keys::GAME_STATE_SERIES, found.SeriesPlayerData);
    co_return found;
}

}  // namespace

// What has changed while the cloud's services held it back is written here.
Task<> ReturnToOfflineServices() {
    co_await UseServices<OfflineRemoteDataService, OfflineProfileService>();
    const ServiceLocator& services = ServiceLocator::Current();
    // The game state service may not be registered, and then there is nothing to save.
    if (services.Has<IGameStateService>()) co_await services.Get<IGameStateService>()->GlobalSave();
}

Task<std::optional<GameState>> RecoverAccount() {
    Log::Info("[ACCOUNT RECOVERY] Starting account recovery process...");
    EventBus<LoadingSpinnerEvent>::Raise({.Show = true});
    const std::uint32_t number = ++newestSearch;
    const Task<std::optional<GameState>> search = Search(number);
    // Waits for the end without throwing, so the services and the spinner can be seen to first.
    // The last line awaits the same task again to give its result or throw its failure.
    const std::exception_ptr failure = co_await FailureOf(search);
    // An outdated search leaves here, before it could swap services or hide a spinner that a newer
    // search has raised.
    EndIfOutdated(number);
    // Whatever goes wrong, the player keeps the game that he has.
    if (failure) co_await FailureOf(ReturnToOfflineServices());
    EventBus<LoadingSpinnerEvent>::Raise({.Show = false});
    co_return co_await search;
}

}  // namespace Orvane::AccountRecovery
