#include "engine/cloud/local/LocalPlayerData.h"

#include <boost/json/value.hpp>

#include "engine/base/JsonParse.h"
#include "engine/cloud/local/PlayerSearch.h"

namespace Engine::Cloud {
namespace {

/// What filters compare; nothing for a record or a list.
Database::Value PlainValue(const std::string& json, const std::string& key) {
    const JsonValue value = ParseJson(json, key);
    if (const auto* text = value.if_string()) return std::string(*text);
    if (value.is_number()) return value.to_number<double>();
    if (const bool* flag = value.if_bool()) return std::string(*flag ? "true" : "false");
    return nullptr;
}

Items ReadAll(Database& database, std::int64_t account, Access access) {
    Items items;
    Database::Rows rows = database.Select(
        "SELECT key, json FROM items WHERE account = ? AND is_public = ? ORDER BY key", account,
        access == Access::Public);
    while (rows.Next())
        items.Set(rows.Text(0), Item(rows.Text(1)));
    return items;
}

void WriteItems(Database& database, std::int64_t account, Access access,
                const IPlayerData::Values& values) {
    for (const auto& [key, json] : values) {
        database.Run(
            "INSERT INTO items (account, is_public, key, json, plain)"
            " VALUES (?, ?, ?, ?, ?) ON CONFLICT DO UPDATE"
            " SET json = excluded.json, plain = excluded.plain",
            account, access == Access::Public, key, json, PlainValue(json, key));
    }
}

void CheckCondition(Database& database, std::int64_t account,
                    const IPlayerData::Condition& condition) {
    const Items items = ReadItems(database, account, Access::Private, {condition.Key});
    const Item* present = items.Find(condition.Key);
    if (present && present->Json() == condition.Json) return;
    throw Failure(Area::PlayerData, {.Reason = Reason::Superseded,
                                     .Message = "somebody else has written meanwhile",
                                     .Code = "superseded",
                                     .HttpStatus = 409});
}

std::optional<std::int64_t> FindAccount(Database& database, const std::string& playerId) {
    Database::Rows rows = database.Select("SELECT id FROM accounts WHERE player_id = ?", playerId);
    return rows.Next() ? std::optional(rows.Integer(0)) : std::nullopt;
}

}  // namespace

Task<> LocalPlayerData::Save(Write write) {
    return _store->RunForPlayer(Call::SaveData, [=](Database& database, std::int64_t account) {
        database.Write([&] {
            if (write.Condition) CheckCondition(database, account, *write.Condition);
            WriteItems(database, account, Access::Private, write.Private);
            WriteItems(database, account, Access::Public, write.Public);
        });
    });
}

Task<Items> LocalPlayerData::Load(std::vector<std::string> keys, Access access) {
    return _store->RunForPlayer(Call::LoadData, [=](Database& database, std::int64_t account) {
        return database.Read([&] { return ReadItems(database, account, access, keys); });
    });
}

Task<Items> LocalPlayerData::LoadAll(Access access) {
    return _store->RunForPlayer(Call::LoadData, [=](Database& database, std::int64_t account) {
        return ReadAll(database, account, access);
    });
}

Task<Items> LocalPlayerData::LoadOfPlayer(std::string playerId, std::vector<std::string> keys) {
    return _store->RunForPlayer(Call::LoadData, [=](Database& database, std::int64_t) {
        return database.Read([&] {
            const auto account = FindAccount(database, playerId);
            return account ? ReadItems(database, *account, Access::Public, keys) : Items();
        });
    });
}

Task<Items> LocalPlayerData::LoadAllOfPlayer(std::string playerId) {
    return _store->RunForPlayer(Call::LoadData, [=](Database& database, std::int64_t) {
        const auto account = FindAccount(database, playerId);
        return account ? ReadAll(database, *account, Access::Public) : Items();
    });
}

Task<> LocalPlayerData::DeleteKey(std::string key) {
    return _store->RunForPlayer(Call::DeleteData, [=](Database& database, std::int64_t account) {
        database.Run("DELETE FROM items WHERE account = ? AND is_public = 0 AND key = ?", account,
                     key);
    });
}

Task<> LocalPlayerData::DeleteAll(Access access) {
    return _store->RunForPlayer(Call::DeleteData, [=](Database& database, std::int64_t account) {
        database.Run("DELETE FROM items WHERE account = ? AND is_public = ?", account,
                     access == Access::Public);
    });
}

Task<std::vector<FoundPlayer>> LocalPlayerData::FindPlayers(PlayerQuery query) {
    // The game's own random numbers stay on the main thread.
    const int seed = Random::Shared().Integer(0, std::numeric_limits<int>::max());
    return _store->RunForPlayer(Call::FindPlayers, [=](Database& database, std::int64_t account) {
        return database.Read([&] { return SearchPlayers(database, account, query, Random(seed)); });
    });
}

}  // namespace Engine::Cloud
