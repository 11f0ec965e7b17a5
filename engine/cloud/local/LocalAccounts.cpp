#include "engine/cloud/local/LocalAccounts.h"

#include "engine/base/Characters.h"
#include "engine/base/Files.h"
#include "engine/cloud/local/Secrets.h"

namespace Engine::Cloud {
namespace {

constexpr std::size_t TokenBytes = 32;
constexpr std::size_t PlayerIdBytes = 14;

std::string ReadOrMakeToken(const std::filesystem::path& credentials) {
    if (Files::Exists(credentials)) {
        std::string token = Files::Read(credentials);
        if (token.size() == 2 * TokenBytes) return token;
    }
    const std::string token = RandomHex(TokenBytes);
    Files::WriteSecret(credentials, token);
    return token;
}

/// The account with this token or platform player, made when there is none.
std::shared_ptr<Session> SignInBy(Database& database, const std::string& column,
                                  const std::string& key) {
    return database.Write([&] {
        database.Run("INSERT OR IGNORE INTO accounts (player_id, " + column + ") VALUES (?, ?)",
                     RandomHex(PlayerIdBytes), key);
        Database::Rows account = database.Select(
            "SELECT id, player_id, name FROM accounts WHERE " + column + " = ?", key);
        account.Next();
        auto session = std::make_shared<Session>();
        session->Account = account.Integer(0);
        session->PlayerId = account.Text(1);
        session->PlayerName = account.Text(2);
        return session;
    });
}

Failure UnknownCode() {
    return Failure(Area::Accounts, {.Reason = Reason::Authentication,
                                    .Message = "the games platform's code is not valid",
                                    .Code = "invalid-code",
                                    .HttpStatus = 401});
}

}  // namespace

std::string LocalAccounts::PlayerId() const {
    return _store->Session ? _store->Session->PlayerId : "";
}

std::string LocalAccounts::PlayerName() const {
    return _store->Session ? _store->Session->PlayerName : "";
}

// The store is not opened yet: without it the game can still be played offline.
Task<> LocalAccounts::Initialise(std::string) {
    const Switches::Plan plan = _store->Switches.Next(Call::Initialise);
    co_await NextTurn();
    co_await Delay(plan.Delay);
    if (plan.Failure) std::rethrow_exception(plan.Failure);
    _isInitialised = true;
}

Task<> LocalAccounts::SignInAnonymously() {
    Begin(co_await _store->Run(Call::SignInAnonymously, [file = _credentials](Database& database) {
        return SignInBy(database, "token_hash", HashOf(ReadOrMakeToken(file)));
    }));
}

Task<> LocalAccounts::SignInWithPlatform(std::string code) {
    const auto player = _codes->PlayerOf(code);
    std::shared_ptr<Session> session =
        co_await _store->Run(Call::SignInWithPlatform, [player](Database& database) {
            if (!player) throw UnknownCode();
            return SignInBy(database, "platform_player", *player);
        });
    _codes->Spend(code);
    Begin(std::move(session));
}

Task<> LocalAccounts::LinkPlatform(std::string code, bool isForced) {
    const auto player = _codes->PlayerOf(code);
    co_await _store->RunForPlayer(Call::LinkPlatform, [=](Database& database,
                                                          std::int64_t account) {
        if (!player) throw UnknownCode();
        database.Write([&] {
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
            database.Run("UPDATE accounts SET platform_player = NULL WHERE platform_player = ?",
                         *player);
            database.Run("UPDATE accounts SET platform_player = ? WHERE id = ?", *player, account);
        });
    });
    _codes->Spend(code);
}

Task<> LocalAccounts::UnlinkPlatform() {
    return _store->RunForPlayer(Call::UnlinkPlatform, [](Database& database, std::int64_t account) {
        database.Run("UPDATE accounts SET platform_player = NULL WHERE id = ?", account);
    });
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
    co_await _store->RunForPlayer(Call::DeleteAccount,
                                  [session](Database& database, std::int64_t account) {
                                      database.Run("DELETE FROM accounts WHERE id = ?", account);
                                      session->HasEnded = true;
                                  });
    Leave(session);
}

Task<> LocalAccounts::SignOut(bool clearsCredentials) {
    const std::shared_ptr<Session> session = _store->Session;
    co_await _store->Run(Call::SignOut, [=, file = _credentials](Database&) {
        if (session) session->HasEnded = true;
        if (clearsCredentials) Files::Delete(file);
    });
    Leave(session);
}

void LocalAccounts::Begin(std::shared_ptr<Session> session) {
    if (_store->Switches.TurnsPlayersAway) return;
    if (_store->Session) _store->Session->HasEnded = true;
    _store->Session = std::move(session);
    SignedIn.Raise();
}

void LocalAccounts::Leave(const std::shared_ptr<Session>& session) {
    // Somebody else may have signed in meanwhile.
    if (_store->Session == session) _store->Session = nullptr;
}

}  // namespace Engine::Cloud
