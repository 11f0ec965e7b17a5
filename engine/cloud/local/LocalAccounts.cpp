/*
 * Signs players in and out against the local store. A random token in the credentials file stands
 * for the device; the database knows only its hash and which account it leads to, while a platform
 * player is noted on the account itself. Each call hands a job to the store and, once that has
 * succeeded, brings the shared Session up to date, so a failed job doesn't change the names shown.
 * Begin and Leave are where the store's current session is replaced or removed.
 */
#include "engine/cloud/local/LocalAccounts.h"

#include <fmt/format.h>

#include <optional>

#include "engine/base/Characters.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/cloud/local/Secrets.h"

namespace Engine::Cloud {
namespace {

// Written as hex digits, two a byte: a token has 64 of them, which IsToken checks.
constexpr std::size_t TokenBytes = 32;
constexpr std::size_t PlayerIdBytes = 14;

/// What tells the cloud which device this is.
struct DeviceToken {
    std::string Hash;
    // Also true when a damaged file was replaced. False means that the store should know the hash,
    // and SignInByDevice warns if it doesn't.
    bool IsNew = true;
};

bool IsToken(std::string_view text) {
    return text.size() == 2 * TokenBytes &&
           text.find_first_not_of("0123456789abcdef") == std::string_view::npos;
}

// The file is written before the database hears of the token. If the transaction then fails, the
// next attempt finds the same token and goes on with it.
DeviceToken ReadOrMakeToken(const std::filesystem::path& credentials) {
    if (Files::Exists(credentials)) {
        const std::string content = Files::Read(credentials);
        const std::string_view token = Trim(content);
        if (IsToken(token)) return {HashOf(token), false};
        Log::Error(fmt::format(
            "{} is damaged, so the cloud can't tell whose device this is; it is kept as {}",
            credentials.string(), Files::SetAside(credentials).string()));
    }
    const std::string token = RandomHex(TokenBytes);
    Files::WriteSecret(credentials, token);
    return {HashOf(token)};
}

// The statement takes one parameter and has the account's id in its first column.
std::optional<std::int64_t> FindAccount(Database& database, std::string_view statement,
                                        const std::string& key) {
    Database::Rows rows = database.Select(statement, key);
    return rows.Next() ? std::optional(rows.Integer(0)) : std::nullopt;
}

std::optional<std::int64_t> AccountOf(Database& database, const DeviceToken& device) {
    return FindAccount(database, "SELECT account FROM devices WHERE token_hash = ?", device.Hash);
}

std::int64_t AddAccount(Database& database) {
    database.Run("INSERT INTO accounts (player_id) VALUES (?)", RandomHex(PlayerIdBytes));
    return database.LastRowId();
}

void GiveDevice(Database& database, const DeviceToken& device, std::int64_t account) {
    // REPLACE lets a device that is already known move to another account.
    database.Run("INSERT OR REPLACE INTO devices (token_hash, account) VALUES (?, ?)", device.Hash,
                 account);
}

// The platform player must not belong to another account by now: SignInByPlatform has found none,
// and LinkPlatform clears it first.
void GivePlatform(Database& database, const std::string& platformPlayer, std::int64_t account) {
    database.Run("UPDATE accounts SET platform_player = ? WHERE id = ?", platformPlayer, account);
}

std::shared_ptr<Session> SessionOf(Database& database, std::int64_t account) {
    Database::Rows rows = database.Select(
        "SELECT player_id, name, platform_player FROM accounts WHERE id = ?", account);
    // The account was found or added in the same transaction, so its row is taken as given.
    rows.Next();
    auto session = std::make_shared<Session>();
    session->Account = account;
    session->PlayerId = rows.Text(0);
    session->PlayerName = rows.Text(1);
    // A missing platform player is NULL in the row and comes out as an empty text.
    session->PlatformUser = rows.Text(2);
    return session;
}

std::shared_ptr<Session> SignInByDevice(Database& database, const DeviceToken& device) {
    std::optional<std::int64_t> account = AccountOf(database, device);
    if (!account) {
        if (!device.IsNew)
            Log::Warning("The cloud doesn't know this device's player any more. A new one begins.");
        account = AddAccount(database);
        GiveDevice(database, device, *account);
    }
    return SessionOf(database, *account);
}

// The platform's account wins over the device's. If the device has account 5 without a platform
// and the platform player has 9, the session is for 9, but the device stays with 5 until
// KeepOnDevice. If no account has the platform player, 5 gets it; without a 5, a new account does.
std::shared_ptr<Session> SignInByPlatform(Database& database, const DeviceToken& device,
                                          const std::string& platformPlayer) {
    std::optional<std::int64_t> account =
        FindAccount(database, "SELECT id FROM accounts WHERE platform_player = ?", platformPlayer);
    // Known by this device alone.
    const std::optional<std::int64_t> own = FindAccount(
        database,
        "SELECT id FROM accounts JOIN devices ON account = id WHERE devices.token_hash = ?"
        " AND platform_player IS NULL",
        device.Hash);
    if (!account) {
        account = own ? *own : AddAccount(database);
        GivePlatform(database, platformPlayer, *account);
    }
    // When the account was just taken from own, both are equal and nobody is left behind. A device
    // whose account has another platform player has no own here, and simply moves.
    const bool leavesPlayerBehind = own && own != account;
    if (!leavesPlayerBehind) GiveDevice(database, device, *account);
    auto session = SessionOf(database, *account);
    session->LeavesPlayerBehind = leavesPlayerBehind;
    return session;
}

Failure UnknownCode() {
    return Failure(Area::Accounts, {.Reason = Reason::Authentication,
                                    .Message = "the games platform's code is not valid",
                                    .Code = "invalid-code",
                                    .HttpStatus = 401});
}

}  // namespace

std::string LocalAccounts::PlayerId() const {
    return IsSignedIn() ? _store->Session->PlayerId : "";
}

std::string LocalAccounts::PlayerName() const {
    return IsSignedIn() ? _store->Session->PlayerName : "";
}

std::string LocalAccounts::PlatformUser() const {
    return IsSignedIn() ? _store->Session->PlatformUser : "";
}

// The store is not opened yet: without it the game can still be played offline.
Task<> LocalAccounts::Initialise(std::string) {
    // Delay comes before failure, so a call that is made to fail still takes its time, and
    // _isInitialised isn't set.
    const Switches::Plan plan = _store->Switches.Next(Call::Initialise);
    co_await NextTurn();
    co_await Delay(plan.Delay);
    if (plan.Failure) std::rethrow_exception(plan.Failure);
    _isInitialised = true;
}

Task<> LocalAccounts::SignInAnonymously() {
    // Begin gets the session only after Write has committed, so nobody is signed in to an account
    // that was rolled back.
    Begin(co_await _store->Run(Call::SignInAnonymously, [file = _credentials](Database& database) {
        const DeviceToken device = ReadOrMakeToken(file);
        return database.Write([&] { return SignInByDevice(database, device); });
    }));
}

Task<> LocalAccounts::SignInWithPlatform(std::string code) {
    const auto player = _codes->PlayerOf(code);
    std::shared_ptr<Session> session = co_await _store->Run(
        Call::SignInWithPlatform, [=, file = _credentials](Database& database) {
            // Thrown within the job, so that a bad code reaches the caller the same way as a
            // failure of the store.
            if (!player) throw UnknownCode();
            const DeviceToken device = ReadOrMakeToken(file);
            return database.Write([&] { return SignInByPlatform(database, device, *player); });
        });
    // Spent only after success: an attempt that fails leaves the code for another.
    _codes->Spend(code);
    Begin(std::move(session));
}

// Settles what SignInByPlatform left open: the device now leads to the signed-in account. The
// player left behind stays in the store, but this device's token no longer finds him.
Task<> LocalAccounts::KeepOnDevice() {
    // Held from before the wait, because the store's session may be another one afterwards. The
    // other calls do the same.
    const std::shared_ptr<Session> session = _store->Session;
    co_await _store->RunForPlayer(Call::SignInWithPlatform,
                                  [file = _credentials](Database& database, std::int64_t account) {
                                      GiveDevice(database, ReadOrMakeToken(file), account);
                                  });
    session->LeavesPlayerBehind = false;
}

Task<> LocalAccounts::LinkPlatform(std::string code, bool isForced) {
    const std::shared_ptr<Session> session = _store->Session;
    const auto player = _codes->PlayerOf(code);
    co_await _store->RunForPlayer(Call::LinkPlatform, [=](Database& database,
                                                          std::int64_t account) {
        if (!player) throw UnknownCode();
        // Check and change share one transaction, so no other process can link the same platform
        // player in between.
        database.Write([&] {
            // The player's own account doesn't count, so linking the same platform player twice is
            // no conflict.
            const bool isTaken =
                database
                    .Select("SELECT 1 FROM accounts WHERE platform_player = ? AND id <> ?", *player,
                            account)
                    .Next();
            if (isTaken && !isForced) {
                throw Failure(Area::Accounts, {.Reason = Reason::AlreadyLinked,
                                               .Message = "the platform account has another player",
                                               .Code = "already-linked",
                                               .HttpStatus = 409});
            }
            // When forced, the other account loses its link but stays in the store. Cleared before
            // it is given, so that two accounts never have it at once.
            database.Run("UPDATE accounts SET platform_player = NULL WHERE platform_player = ?",
                         *player);
            GivePlatform(database, *player, account);
        });
    });
    _codes->Spend(code);
    session->PlatformUser = *player;
}

Task<> LocalAccounts::UnlinkPlatform() {
    const std::shared_ptr<Session> session = _store->Session;
    co_await _store->RunForPlayer(
        Call::UnlinkPlatform, [](Database& database, std::int64_t account) {
            database.Run("UPDATE accounts SET platform_player = NULL WHERE id = ?", account);
        });
    session->PlatformUser.clear();
}

Task<std::string> LocalAccounts::StoredPlayerName() {
    return _store->RunForPlayer(Call::StoredPlayerName, [](Database& database,
                                                           std::int64_t account) {
        Database::Rows rows = database.Select("SELECT name FROM accounts WHERE id = ?", account);
        return rows.Next() ? rows.Text(0) : std::string();
    });
}

Task<std::string> LocalAccounts::UpdatePlayerName(std::string name) {
    const std::shared_ptr<Session> session = _store->Session;
    // What is stored, shown and returned is the trimmed name: " Ann " becomes "Ann", and blanks
    // alone become empty and are refused in the job.
    const std::string stored(Trim(name));
    co_await _store->RunForPlayer(
        Call::UpdatePlayerName, [stored](Database& database, std::int64_t account) {
            if (stored.empty()) {
                throw Failure(Area::Accounts, {.Message = "a player's name can't be blank",
                                               .Code = "invalid-name",
                                               .HttpStatus = 400});
            }
            database.Run("UPDATE accounts SET name = ? WHERE id = ?", stored, account);
        });
    session->PlayerName = stored;
    co_return stored;
}

Task<> LocalAccounts::DeleteAccount() {
    const std::shared_ptr<Session> session = _store->Session;
    co_await _store->RunForPlayer(
        Call::DeleteAccount, [=, file = _credentials](Database& database, std::int64_t account) {
            // Not within Write: the journal can't be emptied while a transaction is open.
            database.Run("DELETE FROM accounts WHERE id = ?", account);
            if (!database.EmptyJournal())
                Log::Warning("The store's journal keeps the deleted player for a while.");
            // Comes after the DELETE, so if that throws, the session goes on and the device keeps
            // its token.
            session->HasEnded = true;
            Files::Delete(file);
        });
    Leave(session);
}

// Without clearsCredentials the token stays, and the next anonymous sign-in finds the same player.
// With it the next one makes a new token and so a new player, though the old account remains in
// the store. Works with nobody signed in, too.
Task<> LocalAccounts::SignOut(bool clearsCredentials) {
    const std::shared_ptr<Session> session = _store->Session;
    co_await _store->Run(Call::SignOut, [=, file = _credentials](Database&) {
        if (session) session->HasEnded = true;
        if (clearsCredentials) Files::Delete(file);
    });
    Leave(session);
}

void LocalAccounts::Begin(std::shared_ptr<Session> session) {
    // The new session is then dropped: the current one stays and SignedIn isn't raised.
    if (_store->Switches.TurnsPlayersAway) return;
    // Whoever still holds the old session can tell from this that it is over.
    if (_store->Session) _store->Session->HasEnded = true;
    _store->Session = std::move(session);
    // Raised last, so that listeners already find the new session in the store.
    SignedIn.Raise();
}

void LocalAccounts::Leave(const std::shared_ptr<Session>& session) {
    // Somebody else may have signed in meanwhile.
    if (_store->Session == session) _store->Session = nullptr;
}

}  // namespace Engine::Cloud
