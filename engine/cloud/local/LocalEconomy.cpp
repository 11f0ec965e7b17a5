/*
 * Keeps the balances and items of the signed-in player in the store, by rules that Sync loads from
 * a text resource. Sync has to come before work with a currency, because Find looks only in the
 * loaded definitions. Balances are written through WriteBalance, which holds them in range, and
 * read through ReadBalance, which knows what a missing row means.
 */
#include "engine/cloud/local/LocalEconomy.h"

#include <algorithm>

#include "engine/assets/TextResources.h"
#include "engine/base/Json.h"

namespace Engine::Cloud {
namespace {

// No row means that this balance was never written. With an InitialAmount of 100 the player then
// has 100, while a stored 0 stays 0.
std::int64_t ReadBalance(Database& database, std::int64_t account,
                         const CurrencyDefinition& currency) {
    Database::Rows rows = database.Select(
        "SELECT amount FROM balances WHERE account = ? AND currency = ?", account, currency.Id);
    return rows.Next() ? rows.Integer(0) : currency.InitialAmount;
}

void WriteBalance(Database& database, std::int64_t account, const CurrencyDefinition& currency,
                  std::int64_t amount) {
    // Out of range is clamped, not refused. With a Maximum of 500, 480 + 50 is stored as 500, and
    // 20 - 50 as 0. The replacing relies on account and currency being unique together.
    database.Run("INSERT OR REPLACE INTO balances (account, currency, amount) VALUES (?, ?, ?)",
                 account, currency.Id, std::clamp<std::int64_t>(amount, 0, currency.Maximum));
}

}  // namespace

Task<> LocalEconomy::Sync() {
    // Does nothing in the database, but passes through the store as UseEconomy like the other
    // calls here. If it throws, the old definitions stay.
    co_await _store->Run(Call::UseEconomy, [](Database&) {});
    // A missing resource counts as an empty object, not as a failure.
    _definitions =
        FromJson<EconomyDefinitions>(TextResources::Read("ECONOMY").value_or("{}"), "ECONOMY");
}

// The reference points into _definitions and is good only until the next Sync, so callers copy the
// definition into their work.
const CurrencyDefinition& LocalEconomy::Find(const std::string& currency) const {
    const auto found =
        std::ranges::find(_definitions.Currencies, currency, &CurrencyDefinition::Id);
    if (found != _definitions.Currencies.end()) return *found;
    throw Failure(Area::Economy, {.Message = "there is no currency " + currency,
                                  .Code = "unknown-currency",
                                  .HttpStatus = 404});
}

Task<std::int64_t> LocalEconomy::Balance(std::string currency) {
    // Find runs before the store is asked, so an unknown currency throws without reaching the
    // database.
    co_return co_await _store->RunForPlayer(
        Call::UseEconomy, [definition = Find(currency)](Database& database, std::int64_t account) {
            return ReadBalance(database, account, definition);
        });
}

Task<> LocalEconomy::Increment(std::string currency, std::int64_t amount) {
    co_await _store->RunForPlayer(Call::UseEconomy, [amount, definition = Find(currency)](
                                                        Database& database, std::int64_t account) {
        // Reading and writing belong in one Write: a change that another game made between them
        // would be lost. SetBalance needs none, as it doesn't look at the old amount.
        database.Write([&] {
            WriteBalance(database, account, definition,
                         ReadBalance(database, account, definition) + amount);
        });
    });
}

Task<> LocalEconomy::SetBalance(std::string currency, std::int64_t amount) {
    co_await _store->RunForPlayer(Call::UseEconomy, [amount, definition = Find(currency)](
                                                        Database& database, std::int64_t account) {
        WriteBalance(database, account, definition, amount);
    });
}

Task<ItemPage> LocalEconomy::Inventory(int pageSize, std::string afterInstanceId) {
    return _store->RunForPlayer(Call::UseEconomy, [=](Database& database, std::int64_t account) {
        ItemPage page;
        // Asks for one row more than fits, to learn whether another page follows. The ids arrive
        // as text and are cast, because as text "9" would come after "10".
        Database::Rows rows = database.Select(
            "SELECT instance, item FROM owned_items WHERE account = ?"
            " AND instance > CAST(? AS INTEGER) ORDER BY instance LIMIT ?",
            account, afterInstanceId, pageSize + 1);
        while (rows.Next()) {
            // With a pageSize of 20, the 21st row finds 20 items, sets HasMore and is itself left
            // for the next page.
            page.HasMore = std::ssize(page.Items) == pageSize;
            if (!page.HasMore) page.Items.push_back({rows.Text(0), rows.Text(1)});
        }
        return page;
    });
}

Task<> LocalEconomy::DeleteItem(std::string instanceId) {
    return _store->RunForPlayer(Call::UseEconomy, [=](Database& database, std::int64_t account) {
        // Matching the account too keeps one player from deleting another's item; an instance he
        // doesn't own matches no row.
        database.Run("DELETE FROM owned_items WHERE account = ? AND instance = CAST(? AS INTEGER)",
                     account, instanceId);
    });
}

Task<> LocalEconomy::GiveItem(std::string itemId) {
    return _store->RunForPlayer(Call::UseEconomy, [=](Database& database, std::int64_t account) {
        // The instance is left to the database, so the same item given twice makes two rows that
        // can be deleted one by one.
        database.Run("INSERT INTO owned_items (account, item) VALUES (?, ?)", account, itemId);
    });
}

}  // namespace Engine::Cloud
