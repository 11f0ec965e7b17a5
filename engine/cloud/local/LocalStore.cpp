#include "engine/cloud/local/LocalStore.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/cloud/local/Schema.h"
#include "engine/scene/Application.h"

namespace Engine::Cloud {
namespace {

constexpr SchemaStep Steps[] = {
    // Whoever has a device's token, or the platform account, is this player. Only the token's hash
    // is kept.
    {1,
     "CREATE TABLE accounts (id INTEGER PRIMARY KEY AUTOINCREMENT, player_id TEXT NOT NULL UNIQUE,"
     " name TEXT NOT NULL DEFAULT '', token_hash TEXT UNIQUE, platform_player TEXT UNIQUE)"},

    // `plain` is what filters compare: the value itself where that is a number or a text.
    {1,
     "CREATE TABLE items (account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,"
     " is_public INTEGER NOT NULL, key TEXT NOT NULL, json TEXT NOT NULL, plain,"
     " PRIMARY KEY (account, is_public, key)) WITHOUT ROWID"},
    {1, "CREATE INDEX items_by_value ON items (key, plain) WHERE is_public = 1"},

    // Times in steps of 100 ns since year 1. No period: the board is never reset.
    {1,
     "CREATE TABLE boards (id TEXT PRIMARY KEY, group_size INTEGER NOT NULL,"
     " first_reset INTEGER NOT NULL, reset_period INTEGER NOT NULL) WITHOUT ROWID"},
    {1,
     "CREATE TABLE scores (board TEXT NOT NULL REFERENCES boards ON DELETE CASCADE,"
     " version INTEGER NOT NULL, account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,"
     " team INTEGER NOT NULL, score REAL NOT NULL, submission INTEGER NOT NULL,"
     " metadata TEXT NOT NULL, PRIMARY KEY (board, version, account)) WITHOUT ROWID"},
    {1, "CREATE INDEX scores_by_rank ON scores (board, version, team, score DESC, submission)"},
    {1, "CREATE INDEX scores_by_submission ON scores (board, version, submission)"},
    {1, "CREATE INDEX scores_by_account ON scores (account)"},

    {2,
     "CREATE TABLE balances (account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,"
     " currency TEXT NOT NULL, amount INTEGER NOT NULL, PRIMARY KEY (account, currency))"
     " WITHOUT ROWID"},
    {2,
     "CREATE TABLE owned_items (instance INTEGER PRIMARY KEY AUTOINCREMENT,"
     " account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, item TEXT NOT NULL)"},
    {2, "CREATE INDEX owned_items_by_account ON owned_items (account, instance)"},

    // A player may have several devices. The accounts' own column stays behind, empty.
    {3,
     "CREATE TABLE devices (token_hash TEXT PRIMARY KEY,"
     " account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE) WITHOUT ROWID"},
    {3, "CREATE INDEX devices_by_account ON devices (account)"},
    {3, "INSERT INTO devices SELECT token_hash, id FROM accounts WHERE token_hash IS NOT NULL"},
    {3, "UPDATE accounts SET token_hash = NULL"},

    // Players whom nobody plays, and what a board is for them.
    {4,
     "CREATE TABLE crowd (account INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,"
     " note TEXT NOT NULL, metadata TEXT NOT NULL)"},
    {4, "ALTER TABLE boards ADD COLUMN crowd_note TEXT NOT NULL DEFAULT ''"},

    // `kind` as in RelationshipKind. A friendship has a row each way; a request and a block go from
    // `account` to `other`. `since` by the game's calendar, in steps of 100 ns.
    {5,
     "CREATE TABLE relations (id INTEGER PRIMARY KEY AUTOINCREMENT,"
     " account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,"
     " other INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,"
     " kind INTEGER NOT NULL, since INTEGER NOT NULL, UNIQUE (account, other, kind))"},
    {5, "CREATE INDEX relations_by_other ON relations (other)"},
    // `renewed` by the machine's clock, in ms since 1970. `revision` counts the saves of
    // what others may read.
    {5,
     "CREATE TABLE presences (account INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,"
     " availability INTEGER NOT NULL, activity TEXT NOT NULL, renewed INTEGER NOT NULL,"
     " revision INTEGER NOT NULL DEFAULT 0)"},
};

}  // namespace

LocalStore::LocalStore(std::filesystem::path file, Cloud::Switches switches)
    : Switches(std::move(switches)), _connection(std::make_shared<Connection>(std::move(file))) {
    Application::Quitting().Add(*this, [this] { Application::FinishBeforeExit(FinishAll()); });
    Application::AddEndHook([connection = _connection, line = _line] {
        Background::WaitFor(*line);
        connection->Close();
    });
}

Database& LocalStore::Connection::Open() {
    if (_database) return *_database;
    auto database = std::make_unique<Database>(_file);
    Upgrade(*database, Steps);
    Log::Info(fmt::format("The cloud is a local stand-in: {}", _file.string()));
    _database = std::move(database);
    return *_database;
}

void LocalStore::CheckSession(Call call, Cloud::Session* session, Database& database) {
    const bool isPresent = session && !session->HasEnded;
    if (isPresent &&
        database.Select("SELECT 1 FROM accounts WHERE id = ?", session->Account).Next())
        return;
    if (session) session->HasEnded = true;  // another device may have deleted the account
    throw Failure(AreaOf(call), {.Reason = Reason::Authentication,
                                 .Message = "nobody is signed in",
                                 .Code = "no-session",
                                 .HttpStatus = 401});
}

void LocalStore::CountStart() {
    ++_underWay;
    // What closes at the end may save once more.
    if (Application::IsQuitting() && _underWay == 1) Application::FinishBeforeExit(FinishAll());
}

Task<> LocalStore::FinishAll() {
    while (_underWay > 0)
        co_await NextFrame();
}

}  // namespace Engine::Cloud
