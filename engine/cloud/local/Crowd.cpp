/*
 * Keeps the made-up players in the store as ordinary accounts, each with a row in crowd that marks
 * it as one and holds its note. Their public values go through StoredItems.
 */
#include "engine/cloud/local/Crowd.h"

#include "engine/cloud/local/StoredItems.h"

namespace Engine::Cloud {

CrowdRules& CrowdRules::Current() {
    static CrowdRules current;
    return current;
}

namespace Crowd {

bool IsThere(Database& database) {
    return database.Select("SELECT 1 FROM crowd LIMIT 1").Next();
}

// Opens no transaction itself, so all or nothing is up to the caller.
void Replace(Database& database, const std::vector<CrowdPlayer>& players) {
    database.Run("DELETE FROM accounts WHERE id IN (SELECT account FROM crowd)");
    for (const CrowdPlayer& player : players) {
        database.Run("INSERT INTO accounts (player_id) VALUES (?)", player.PlayerId);
        // Read before the next INSERT, which would change it.
        const std::int64_t account = database.LastRowId();
        database.Run("INSERT INTO crowd (account, note, metadata) VALUES (?, ?, ?)", account,
                     player.Note, player.Metadata);
        StoredItems(database, account, Access::Public).Write(player.Public);
    }
}

// A crowd player with an empty note still gives a text, so only the lack of one means a real
// player.
std::optional<std::string> NoteOf(Database& database, std::int64_t account) {
    Database::Rows rows = database.Select("SELECT note FROM crowd WHERE account = ?", account);
    return rows.Next() ? std::optional(rows.Text(0)) : std::nullopt;
}

}  // namespace Crowd
}  // namespace Engine::Cloud
