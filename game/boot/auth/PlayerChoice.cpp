/*
 * Settles which of two games goes on: the one on this device or the one that the platform's
 * account has in the cloud. Settle runs during the sign-in, while the platform's player is the
 * signed-in one. Choose reads that player's records and asks through an event whose Answer the
 * popup completes. Without a listener for the event, the found game is put into leftOpen, from
 * where AskInMenu takes it and carries the answer out through Follow.
 */
#include "game/boot/auth/PlayerChoice.h"

#include "engine/base/Join.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/cloud/Backend.h"
#include "engine/cloud/IGamesPlatform.h"
#include "game/boot/Keys.h"
#include "game/boot/auth/AccountRecoveryPopupEvent.h"
#include "game/boot/auth/AuthSystem.h"
#include "game/core/events/EventBus.h"
#include "game/core/online/ConnectivityRetryRequestEvent.h"
#include "game/core/service/ForOneGame.h"
#include "game/core/service/Reboot.h"
#include "game/core/text/PlainName.h"
#include "game/records/AllTeamsData.h"
#include "game/records/Inventory.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/PlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/tables/competition/LeagueData.h"

namespace Orvane::PlayerChoice {

using namespace Engine;
using namespace GameStateSystem;

namespace {

// The ID is stored with the records, for by the time the menu asks, another player is signed in.
struct FoundGame {
    std::string PlayerID;
    GameState Records;
};
const ForOneGame<std::optional<FoundGame>> leftOpen;

Cloud::IAccounts& Accounts() {
    return *Cloud::Backend::Current().Accounts;
}

Task<std::string> PlatformCode() {
    return Cloud::IGamesPlatform::Current()->ServerCode(true);
}

bool CanAsk() {
    return EventBus<AccountRecoveryPopupEvent>::CountListeners() > 0;
}

template <class T>
Share<const T> Read(const Cloud::Items& items, std::string_view key) {
    const Cloud::Item* item = items.Find(std::string(key));
    return item ? MakeShare<T>(FromJson<T>(item->Json(), key)) : nullptr;
}

/// Of the signed-in player; none without a card, for then there is no game to lose.
Task<std::optional<FoundGame>> FindGame() {
    const std::vector<std::string> keys{
        std::string(Keys::GAME_STATE_INVENTORY), std::string(Keys::GAME_STATE_PLAYER),
        std::string(Keys::GAME_STATE_TEAM), std::string(Keys::GAME_STATE_LEAGUE),
        std::string(Keys::GAME_STATE_SERIES)};
    const Cloud::Items items =
        co_await Cloud::Backend::Current().PlayerData->Load(keys, Cloud::Access::Private);
    const auto inventory = Read<InventoryData>(items, Keys::GAME_STATE_INVENTORY);
    // Only the inventory decides whether there is a game. The other records may be null, and
    // Describe then leaves their fields at the defaults.
    if (!inventory || inventory->Items.empty()) co_return std::nullopt;
    FoundGame found{.PlayerID = Accounts().PlayerId(), .Records = {}};
    found.Records.Player = Read<PlayerData>(items, Keys::GAME_STATE_PLAYER);
    found.Records.AllTeamsData = Read<AllTeamsData>(items, Keys::GAME_STATE_TEAM);
    found.Records.LeagueGameStateData = Read<LeagueGameStateData>(items, Keys::GAME_STATE_LEAGUE);
    found.Records.SeriesPlayerData = Read<SeriesPlayerData>(items, Keys::GAME_STATE_SERIES);
    co_return found;
}

// Any record may be missing, or hold what this version no longer knows.
AccountRecoveryPopupEvent Describe(const GameState& found, std::string playerID) {
    AccountRecoveryPopupEvent request{.ID = std::move(playerID),
                                      .Answer = MakeShare<AccountChoice>()};
    if (found.Player) {
        request.TeamName = PlainName(found.Player->Name);
        request.Country = found.Player->Country;
    }
    if (found.AllTeamsData && !found.AllTeamsData->teamConfigs.empty()) {
        const Teams::Team& team = found.AllTeamsData->GetSelectedTeam();
        // A team that lacks a pilot leaves the score at 0.
        if (team.PilotA && team.PilotB) request.TeamScore = team.GetScore();
    }
    if (found.LeagueGameStateData)
        if (const auto league = found.LeagueGameStateData->GetLeagueData())
            request.League = league->NameKey;
    if (found.SeriesPlayerData)
        request.Series = std::to_string(found.SeriesPlayerData->GetMostAdvancedSerieID());
    return request;
}

Task<bool> Ask(AccountRecoveryPopupEvent request) {
    // With no listener nobody would complete the answer, and the wait below would not end.
    if (!CanAsk()) throw InvalidOperation("there is no popup to ask about another game");
    // The event carries a share of the answer, so the popup completes the same promise that is
    // awaited here.
    EventBus<AccountRecoveryPopupEvent>::Raise(request);
    co_return co_await request.Answer->Completion.Task();
}

Task<bool> AskWhetherToGoOn(const FoundGame& found) {
    AccountRecoveryPopupEvent request = Describe(found.Records, found.PlayerID);
    request.IsOlder = false;
    return Ask(std::move(request));
}

// Device also takes the platform's account over. Open leaves that account as it is, because the
// player hasn't decided yet or the found records couldn't be read.
enum class Choice { Open, Device, Found };

Task<Choice> Choose() {
    std::optional<FoundGame> found = co_await FindGame();
    if (!found) co_return Choice::Device;
    if (CanAsk()) co_return co_await AskWhetherToGoOn(*found) ? Choice::Device : Choice::Found;
    Log::Info("[AUTH] The platform has another player. This device's goes on for now.");
    *leftOpen = std::move(found);
    co_return Choice::Open;
}

/// The platform's account belongs to the signed-in player from now on.
Task<> TakePlatform() {
    // Forced, for the account may still belong to the found player.
    co_await Accounts().LinkPlatform(co_await PlatformCode(), true);
}

Task<> Follow(bool goesOn) {
    if (goesOn) {
        co_await TakePlatform();
        co_return AuthSystem::OnAuthenticated().Raise();
    }
    co_await Accounts().SignInWithPlatform(co_await PlatformCode());
    co_await Accounts().KeepOnDevice();
    // Pending saves come from the game that is being left, so the restart drops them instead of
    // writing them for the player who has just been signed in.
    co_await Service::Reboot(Service::PendingSaves::Drop);
}

}  // namespace

Task<bool> WhetherToGoOnWithNewGame(const GameState& found, std::string playerID) {
    return Ask(Describe(found, std::move(playerID)));
}

Task<> Settle() {
    const Task<Choice> choice = Choose();
    // Waits without throwing, so that a failed Choose gets as far as the HasFailed check.
    co_await FailureOf(choice);
    // What can't be read can't be chosen.
    const Choice chosen = choice.HasFailed() ? Choice::Open : choice.Result();
    if (chosen == Choice::Found) co_return co_await Accounts().KeepOnDevice();
    co_await Accounts().SignInAnonymously();
    // Only after the sign-in above: TakePlatform links whoever is signed in, and before it that
    // would be the found player.
    if (chosen == Choice::Device) co_await TakePlatform();
}

Task<> AskInMenu() {
    // Emptied before asking, so a second call finds nothing and returns.
    const std::optional<FoundGame> found = std::exchange(*leftOpen, std::nullopt);
    if (!found) co_return;
    const bool goesOn = co_await AskWhetherToGoOn(*found);
    // Follow is repeated as a whole, with the same answer, until it goes through or the player
    // gives up. Which game goes on isn't asked again.
    while (const std::exception_ptr failure = co_await FailureOf(Follow(goesOn))) {
        Log::Exception("[AUTH] going on with the chosen game", failure);
        const bool triesAgain = co_await RetryRequest::Ask(
            {.TitleKey = std::string(Keys::LOCA_ERROR_AUTH_FAILED_TITLE),
             .MessageKey = std::string(Keys::LOCA_ERROR_AUTH_FAILED_MESSAGE)});
        if (!triesAgain) co_return;
    }
}

}  // namespace Orvane::PlayerChoice
