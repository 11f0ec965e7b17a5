/*
 * Stores the items of one account as JSON, public and private ones apart. Next to the JSON goes a
 * plain value that SQL can compare. Public items of made-up players pass through a rule on their
 * way out, which brings them up to the moment asked for.
 */
#include "engine/cloud/local/StoredItems.h"

#include <boost/json/value.hpp>

#include "engine/base/JsonParse.h"
#include "engine/cloud/local/Crowd.h"

namespace Engine::Cloud {
namespace {

/// What filters compare; nothing for a record or a list.
Database::Value PlainValue(const std::string& json, const std::string& key) {
    // Whole numbers become doubles too, the type in which filters hold numbers. A flag becomes a
    // text, so it is found by "true" and not by 1. A JSON null ends up as null, like a record.
    const JsonValue value = ParseJson(json, key);
    if (const auto* text = value.if_string()) return std::string(*text);
    if (value.is_number()) return value.to_number<double>();
    if (const bool* flag = value.if_bool()) return std::string(*flag ? "true" : "false");
    return nullptr;
}

}  // namespace

Items StoredItems::Read(const std::vector<std::string>& keys, DateTime at) const {
    Items items;
    for (const std::string& key : keys) {
        Database::Rows rows = _database.Select(
            "SELECT json FROM items WHERE account = ? AND is_public = ? AND key = ?", _account,
            _access == Access::Public, key);
        // A key without an item is left out of the result.
        if (rows.Next()) items.Set(key, Item(rows.Text(0)));
    }
    return BroughtUp(std::move(items), at);
}

Items StoredItems::ReadAll(DateTime at) const {
    Items items;
    Database::Rows rows = _database.Select(
        "SELECT key, json FROM items WHERE account = ? AND is_public = ? ORDER BY key", _account,
        _access == Access::Public);
    while (rows.Next())
        items.Set(rows.Text(0), Item(rows.Text(1)));
    return BroughtUp(std::move(items), at);
}

// JSON and plain value are replaced together, or a search would go by the old value. Each item is
// a statement of its own; whether they hold together is up to the caller's transaction.
void StoredItems::Write(const IPlayerData::Values& values) const {
    for (const auto& [key, json] : values) {
        _database.Run(
            "INSERT INTO items (account, is_public, key, json, plain)"
            " VALUES (?, ?, ?, ?, ?) ON CONFLICT DO UPDATE"
            " SET json = excluded.json, plain = excluded.plain",
            _account, _access == Access::Public, key, json, PlainValue(json, key));
    }
}

// Changes just the copy that is handed out, not the store. Without a rule, for private items or
// for an account without a note, the items pass unchanged.
Items StoredItems::BroughtUp(Items items, DateTime at) const {
    const auto value = CrowdRules::Current().Value;
    if (!value || _access != Access::Public) return items;
    const std::optional<std::string> note = Crowd::NoteOf(_database, _account);
    if (!note) return items;
    Items present;
    for (const auto& [key, item] : items)
        present.Set(key, Item(value(key, item.Json(), *note, at)));
    return present;
}

}  // namespace Engine::Cloud
