#include "engine/cloud/local/LocalStore.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/scene/Application.h"

namespace Engine::Cloud {
namespace {

constexpr int Version = 2;  // of the tables below

constexpr std::string_view Tables[] = {
    // Whoever has the token, or the platform account, is this player. Only the token's hash is
    // kept.
    "CREATE TABLE accounts (id INTEGER PRIMARY KEY AUTOINCREMENT, player_id TEXT NOT NULL UNIQUE,"
    " name TEXT NOT NULL DEFAULT '', token_hash TEXT UNIQUE, platform_player TEXT UNIQUE)",

    // `plain` is what filters compare: the value itself where that is a number or a text.
    "CREATE TABLE items (account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,"
    " is_public INTEGER NOT NULL, key TEXT NOT NULL, json TEXT NOT NULL, plain,"
    " PRIMARY KEY (account, is_public, key)) WITHOUT ROWID",
    "CREATE INDEX items_by_value ON items (key, plain) WHERE is_public = 1",

    // Times in steps of 100 ns since year 1. No period: the board is never reset.
    "CREATE TABLE boards (id TEXT PRIMARY KEY, group_size INTEGER NOT NULL,"
    " first_reset INTEGER NOT NULL, reset_period INTEGER NOT NULL) WITHOUT ROWID",
    "CREATE TABLE scores (board TEXT NOT NULL REFERENCES boards ON DELETE CASCADE,"
    " version INTEGER NOT NULL, account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,"
    " team INTEGER NOT NULL, score REAL NOT NULL, submission INTEGER NOT NULL,"
    " metadata TEXT NOT NULL, PRIMARY KEY (board, version, account)) WITHOUT ROWID",
    "CREATE INDEX scores_by_rank ON scores (board, version, team, score DESC, submission)",
    "CREATE INDEX scores_by_submission ON scores (board, version, submission)",
    "CREATE INDEX scores_by_account ON scores (account)",
};

constexpr std::string_view TablesSinceVersion2[] = {
    "CREATE TABLE balances (account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,"
    " currency TEXT NOT NULL, amount INTEGER NOT NULL, PRIMARY KEY (account, currency))"
    " WITHOUT ROWID",
    "CREATE TABLE owned_items (instance INTEGER PRIMARY KEY AUTOINCREMENT,"
    " account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, item TEXT NOT NULL)",
    "CREATE INDEX owned_items_by_account ON owned_items (account, instance)",
};

std::int64_t VersionOf(Database& database) {
    Database::Rows rows = database.Select("PRAGMA user_version");
    rows.Next();
    return rows.Integer(0);
}

void Prepare(Database& database) {
    if (VersionOf(database) == Version) return;
    database.Write([&] {
        // Another process may have been faster.
        const std::int64_t version = VersionOf(database);
        if (version == Version) return;
        if (version > Version) throw Error("it was written by a later version of the game");
        if (version == 0) {
            for (const std::string_view table : Tables)
                database.Run(table);
        }
        for (const std::string_view table : TablesSinceVersion2)
            database.Run(table);
        database.Run(fmt::format("PRAGMA user_version = {}", Version));
    });
}

}  // namespace

LocalStore::LocalStore(std::filesystem::path file, Cloud::Switches switches)
    : Switches(std::move(switches)), _connection(std::make_shared<Connection>(std::move(file))) {
    Application::Quitting().Add(*this, [this] { Application::FinishBeforeExit(FinishAll()); });
}

Database& LocalStore::Connection::Open() {
    if (_database) return *_database;
    auto database = std::make_unique<Database>(_file);
    Prepare(*database);
    Log::Info(fmt::format("The cloud is a local stand-in: {}", _file.string()));
    _database = std::move(database);
    return *_database;
}

void LocalStore::CheckSession(Call call, const Cloud::Session* session) {
    if (session && !session->HasEnded) return;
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
