/*
 * Keeps the player's items in the local database, private and public ones apart, and lets others
 * read the public ones. Each call queues its work with the store, which checks the session before
 * it hands over the account. StoredItems reads and writes the items of one account and access, and
 * reads are given the time at which they were asked for.
 */
#include "engine/cloud/local/LocalPlayerData.h"

#include "engine/cloud/local/PlayerSearch.h"
#include "engine/cloud/local/StoredItems.h"

namespace Engine::Cloud {
namespace {

// Guards a save against changes made since the caller last read the key. If two devices have both
// read 5 and the first saves 6, the second still expects 5 and fails with "superseded". A key that
// is no longer there fails too. Only private items are looked at.
void CheckCondition(Database& database, std::int64_t account,
                    const IPlayerData::Condition& condition) {
    const Items items = StoredItems(database, account, Access::Private).Read({condition.Key}, {});
    const Item* present = items.Find(condition.Key);
    if (present && present->Json() == condition.Json) return;
    throw Failure(Area::PlayerData, {.Reason = Reason::Superseded,
                                     .Message = "somebody else has written meanwhile",
                                     .Code = "superseded",
                                     .HttpStatus = 409});
}

std::optional<std::int64_t> FindAccount(Database& database, const std::string& playerId) {
    Database::Rows rows = database.Select("SELECT id FROM accounts WHERE player_id = ?", playerId);
    // player_id is unique, so there is one row at most; no row means that no such player exists.
    return rows.Next() ? std::optional(rows.Integer(0)) : std::nullopt;
}

}  // namespace

Task<> LocalPlayerData::Save(Write write) {
    return _store->RunForPlayer(Call::SaveData, [=](Database& database, std::int64_t account) {
        database.Write([&] {
            // Has to come first and within the same Write: when it throws, neither the private nor
            // the public items have been touched.
            if (write.Condition) CheckCondition(database, account, *write.Condition);
            StoredItems(database, account, Access::Private).Write(write.Private);
            StoredItems(database, account, Access::Public).Write(write.Public);
            if (write.Public.IsEmpty()) return;
            // Reached only when public items were saved, so private saves leave the revision
            // alone. A player without a row in presences is passed over without an error.
            database.Run("UPDATE presences SET revision = revision + 1 WHERE account = ?", account);
        });
    });
}

Task<Items> LocalPlayerData::Load(std::vector<std::string> keys, Access access) {
    return _store->RunForPlayer(
        Call::LoadData, [=, now = DateTime::UtcNow()](Database& database, std::int64_t account) {
            return database.Read(
                [&] { return StoredItems(database, account, access).Read(keys, now); });
        });
}

Task<Items> LocalPlayerData::LoadAll(Access access) {
    return _store->RunForPlayer(
        Call::LoadData, [=, now = DateTime::UtcNow()](Database& database, std::int64_t account) {
            return StoredItems(database, account, access).ReadAll(now);
        });
}

Task<Items> LocalPlayerData::LoadOfPlayer(std::string playerId, std::vector<std::string> keys) {
    return _store->RunForPlayer(
        Call::LoadData, [=, now = DateTime::UtcNow()](Database& database, std::int64_t) {
            return database.Read([&] {
                const auto account = FindAccount(database, playerId);
                // Another player's items are read as Public whatever the caller wants, and an
                // unknown player yields no items rather than a failure.
                return account ? StoredItems(database, *account, Access::Public).Read(keys, now)
                               : Items();
            });
        });
}

Task<Items> LocalPlayerData::LoadAllOfPlayer(std::string playerId) {
    return _store->RunForPlayer(
        Call::LoadData, [=, now = DateTime::UtcNow()](Database& database, std::int64_t) {
            const auto account = FindAccount(database, playerId);
            return account ? StoredItems(database, *account, Access::Public).ReadAll(now) : Items();
        });
}

Task<> LocalPlayerData::DeleteKey(std::string key) {
    return _store->RunForPlayer(Call::DeleteData, [=](Database& database, std::int64_t account) {
        // A public item under the same key stays, since is_public is part of the primary key.
        // Deleting a missing key succeeds without effect.
        database.Run("DELETE FROM items WHERE account = ? AND is_public = 0 AND key = ?", account,
                     key);
    });
}

Task<> LocalPlayerData::DeleteAll(Access access) {
    return _store->RunForPlayer(Call::DeleteData, [=](Database& database, std::int64_t account) {
        // The comparison is bound as the column's 1 or 0, so one call clears one kind of access
        // and leaves the other.
        database.Run("DELETE FROM items WHERE account = ? AND is_public = ?", account,
                     access == Access::Public);
    });
}

Task<std::vector<FoundPlayer>> LocalPlayerData::FindPlayers(PlayerQuery query) {
    // The game's own random numbers stay on the main thread.
    const int seed = Random::Shared().Integer(0, std::numeric_limits<int>::max());
    return _store->RunForPlayer(
        Call::FindPlayers, [=, now = DateTime::UtcNow()](Database& database, std::int64_t account) {
            // The generator is built from the seed on the store's thread, so the search shares no
            // random state with the game.
            return database.Read(
                [&] { return SearchPlayers(database, account, query, Random(seed), now); });
        });
}

}  // namespace Engine::Cloud
