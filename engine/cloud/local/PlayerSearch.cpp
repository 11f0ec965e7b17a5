/*
 * Turns a list of filters into one SQL statement, so matching and sorting happen in the database,
 * while the random draw and the cutting of the page happen in memory. Matches carry just the
 * account and the player's id on the way. Items are read last and for the players of the page
 * alone, so a search with many matches stays cheap.
 */
#include "engine/cloud/local/PlayerSearch.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/cloud/local/StoredItems.h"

namespace Engine::Cloud {
namespace {

struct Match {
    std::int64_t Account;
    std::string PlayerId;
};

std::string_view SymbolOf(Comparison comparison) {
    switch (comparison) {
        case Comparison::Equal:
            return "=";
        case Comparison::NotEqual:
            return "<>";
        case Comparison::Less:
            return "<";
        case Comparison::LessOrEqual:
            return "<=";
        case Comparison::Greater:
            return ">";
        case Comparison::GreaterOrEqual:
            return ">=";
    }
    return "=";
}

/// In the order that was asked for.
std::vector<Match> FindMatches(Database& database, std::int64_t ownAccount,
                               const std::vector<PlayerFilter>& filters) {
    // One copy of the items a filter. The text holds numbers and symbols of ours alone.
    std::string from = "accounts";
    // This placeholder stands behind those of the joins, so the own account has to be the last
    // parameter.
    std::string where = "accounts.id <> ?";
    std::string order;
    std::vector<Database::Value> parameters;
    for (std::size_t i = 0; i < filters.size(); ++i) {
        const PlayerFilter& filter = filters[i];
        // A number never equals a text, and neither is less than the other.
        const bool isNumber = std::holds_alternative<double>(filter.Value);
        // Without the type check SQLite would let a text pass "> 5", since it sorts texts after
        // numbers. For NotEqual the check is turned round: a stored null makes "<> 5" null, but
        // its type is not in the list, so it passes. A player who lacks the item altogether drops
        // out at the join, even for NotEqual.
        const std::string_view kind = isNumber ? "('integer', 'real')" : "('text')";
        const std::string_view join = filter.Is == Comparison::NotEqual ? "NOT IN" : "IN";
        const std::string_view link = filter.Is == Comparison::NotEqual ? "OR" : "AND";
        from += fmt::format(
            " JOIN items f{0} ON f{0}.account = accounts.id AND f{0}.is_public = 1"
            " AND f{0}.key = ? AND (f{0}.plain {1} ? {2} typeof(f{0}.plain) {3} {4})",
            i, SymbolOf(filter.Is), link, join, kind);
        // Key before value, as the two placeholders stand in the join.
        parameters.push_back(filter.Key);
        std::visit([&](const auto& value) { parameters.push_back(value); }, filter.Value);
        // Earlier filters sort first. The player_id at the end of the statement breaks ties, which
        // keeps the order the same from one page to the next.
        order += fmt::format("f{}.plain {}, ", i, filter.IsAscending ? "ASC" : "DESC");
    }
    parameters.push_back(ownAccount);

    std::vector<Match> matches;
    Database::Rows rows = database.SelectWith(
        fmt::format("SELECT accounts.id, player_id FROM {} WHERE {} ORDER BY {}player_id", from,
                    where, order),
        parameters);
    while (rows.Next())
        matches.push_back({rows.Integer(0), rows.Text(1)});
    return matches;
}

/// Takes some at random and leaves them in their order.
void DrawSample(std::vector<Match>& matches, int size, Random& random) {
    // One walk over the matches, with left counting those not yet looked at. Once enough are
    // drawn, missing is 0 and no number from 0 up is below it, so there are never more than size.
    std::vector<Match> drawn;
    int left = static_cast<int>(matches.size());
    for (Match& match : matches) {
        const int missing = size - static_cast<int>(drawn.size());
        if (random.Integer(0, left--) < missing) drawn.push_back(std::move(match));
    }
    matches = std::move(drawn);
}

}  // namespace

std::vector<FoundPlayer> SearchPlayers(Database& database, std::int64_t ownAccount,
                                       const PlayerQuery& query, Random random, DateTime now) {
    std::vector<Match> matches = FindMatches(database, ownAccount, query.Filters);
    // Drawn before the page is cut out, or it would always be the same players.
    if (query.SampleSize && static_cast<int>(matches.size()) > *query.SampleSize)
        DrawSample(matches, *query.SampleSize, random);

    std::vector<FoundPlayer> players;
    // Held within the matches, so the subtraction below cannot wrap round. Of 10 matches, offset 8
    // and limit 5 give first 8 and count 2; a negative offset or limit counts as 0.
    const std::size_t first = std::min<std::size_t>(std::max(query.Offset, 0), matches.size());
    const std::size_t count =
        std::min<std::size_t>(std::max(query.Limit, 0), matches.size() - first);
    for (std::size_t i = first; i < first + count; ++i) {
        const StoredItems items(database, matches[i].Account, Access::Public);
        players.push_back({matches[i].PlayerId, items.Read(query.Keys, now)});
    }
    return players;
}

}  // namespace Engine::Cloud
