/*
 * Keeps relations as rows that point from one account to another: a friendship is two rows, one
 * each way, while a request or a block is one row from whoever made it. What made-up players do is
 * mostly not stored but worked out from a number mixed from both accounts and a salt, so repeated
 * reads agree. Presence is measured in machine milliseconds, requests and made-up players in
 * calendar ticks, and the two must not be mixed. LetCrowdAnswer writes an answer by acting as the
 * other account through a second object.
 */
#include "engine/cloud/local/Relations.h"

#include <fmt/format.h>

#include "engine/base/TimeSpan.h"

namespace Engine::Cloud {
namespace {

constexpr std::int64_t Second = TimeSpan::TicksPerSecond;
// The remainder by 55 is 0 to 54, so with the shortest added an answer takes 5 to 59 s.
constexpr std::int64_t LongestAnswer = 55;            // s, on top of the shortest
constexpr std::int64_t ShortestAnswer = 5;            // s
constexpr std::int64_t DuelLength = 240 * Second;     // after it a rival may ask
// Calendar time divided by this numbers the stays. Within one stay the draw does not change, so a
// made-up friend does not flicker between reads.
constexpr std::int64_t CrowdStay = 15 * 60 * Second;  // until a made-up player may leave
constexpr std::int64_t CrowdStep = 5 * Second;
// Separate salts keep the answer of a made-up player from hanging on how long he takes to give it.
constexpr std::int64_t SaltOfAnswer = 1, SaltOfTime = 2, SaltOfMeeting = 3;

// Of an account that stands in the statement as `accounts`.
constexpr std::string_view IsMadeUp =
    "EXISTS (SELECT 1 FROM crowd WHERE crowd.account = accounts.id)";

constexpr int Number(RelationshipKind kind) {
    return static_cast<int>(kind);
}

}  // namespace

// Outgoing requests and blocks are rows from the own account, incoming requests are rows to it. Of
// the incoming, those of made-up players are held back until their since has come, because Meet
// dates them ahead. Requests of other players show at once, whatever their since.
IFriends::Relationships Relations::Read() {
    constexpr std::string_view FromOwn =
        "SELECT player_id FROM relations JOIN accounts ON accounts.id = other"
        " WHERE account = ? AND kind = ? ORDER BY relations.id";
    IFriends::Relationships all{.Friends = ReadFriends(),
                                .Incoming = {},
                                .Outgoing = ReadOthers(FromOwn, RelationshipKind::Request),
                                .Blocks = ReadOthers(FromOwn, RelationshipKind::Block)};
    // That of a made-up player may be yet to come.
    Database::Rows rows = _database.Select(
        fmt::format("SELECT player_id FROM relations JOIN accounts ON accounts.id = account"
                    " WHERE other = ? AND kind = ? AND (since <= ? OR NOT {})"
                    " ORDER BY relations.id",
                    IsMadeUp),
        _account, Number(RelationshipKind::Request), _now.Calendar);
    while (rows.Next())
        all.Incoming.push_back({.Kind = RelationshipKind::Request, .PlayerId = rows.Text(0)});
    return all;
}

// Whoever blocks the player is never online for him.
std::vector<Relationship> Relations::ReadFriends() {
    // The kind of the block is bound first, because its placeholder stands among the selected
    // columns, before the WHERE. The LEFT JOIN keeps friends who have no presence row; they come
    // out with nulls and stay offline.
    std::vector<Relationship> friends;
    Database::Rows rows = _database.Select(
        fmt::format("SELECT player_id, availability, renewed, revision, other, {},"
                    " EXISTS (SELECT 1 FROM relations blocks WHERE blocks.account = relations.other"
                    " AND blocks.other = relations.account AND blocks.kind = ?)"
                    " FROM relations JOIN accounts ON accounts.id = other"
                    " LEFT JOIN presences ON presences.account = other"
                    " WHERE relations.account = ? AND kind = ? ORDER BY relations.id",
                    IsMadeUp),
        Number(RelationshipKind::Block), _account, Number(RelationshipKind::Friend));
    while (rows.Next()) {
        Relationship each{.PlayerId = rows.Text(0),
                          .Availability = Availability::Offline,
                          .Revision = rows.Integer(3)};
        const auto availability = static_cast<Availability>(rows.Integer(1));
        // A presence renewed exactly 30,000 ms ago is already too old. NextSilence uses the same
        // bound, and the two must stay alike.
        const bool isHeardOf = !rows.IsNull(1) && _now.Machine - rows.Integer(2) < LongestSilence;
        const bool isBlocked = rows.Integer(6) != 0;
        if (rows.Integer(5) != 0) {
            // Made-up friends have no need of a presence: about one stay in three finds them
            // online.
            const bool isThere = Chance(rows.Integer(4), _now.Calendar / CrowdStay) % 3 == 0;
            if (isThere) each.Availability = Availability::Online;
        } else if (isHeardOf && !isBlocked && availability != Availability::Invisible) {
            each.Availability = availability;
        }
        friends.push_back(std::move(each));
    }
    return friends;
}

// The statement must take the account and then the kind, and give the player's id as its first
// column.
std::vector<Relationship> Relations::ReadOthers(std::string_view statement, RelationshipKind kind) {
    std::vector<Relationship> others;
    Database::Rows rows = _database.Select(statement, _account, Number(kind));
    while (rows.Next())
        others.push_back({.Kind = kind, .PlayerId = rows.Text(0)});
    return others;
}

// Friends already silent are left out, so the result lies ahead of now. With now at 100,000 and
// friends renewed at 80,000 and 95,000, it is 110,000.
std::optional<std::int64_t> Relations::NextSilence() {
    Database::Rows rows = _database.Select(
        "SELECT MIN(renewed) FROM relations JOIN presences ON presences.account = other"
        " WHERE relations.account = ? AND kind = ? AND renewed > ?",
        _account, Number(RelationshipKind::Friend), _now.Machine - LongestSilence);
    // MIN over no rows still gives one row, which holds null.
    if (!rows.Next() || rows.IsNull(0)) return std::nullopt;
    return rows.Integer(0) + LongestSilence;
}

// Returns what stands between the two afterwards. A request that meets one from the other side
// becomes a friendship; otherwise it waits as a request.
RelationshipKind Relations::Befriend(std::int64_t other) {
    if (Has(_account, other, RelationshipKind::Block)) return RelationshipKind::Block;
    if (Has(_account, other, RelationshipKind::Friend)) return RelationshipKind::Friend;
    if (!Has(other, _account, RelationshipKind::Request)) {
        Add(_account, other, RelationshipKind::Request);
        return RelationshipKind::Request;
    }
    // Both requests go before the friendship is written, or they would still be listed next to it.
    Decline(other);
    Delete(_account, other, RelationshipKind::Request);
    Add(_account, other, RelationshipKind::Friend);
    Add(other, _account, RelationshipKind::Friend);
    return RelationshipKind::Friend;
}

// From here on Befriend gives back Block and writes nothing, until Unblock removes the row.
void Relations::Block(std::int64_t other) {
    Unfriend(other);
    Decline(other);
    Add(_account, other, RelationshipKind::Block);
}

void Relations::Unfriend(std::int64_t other) {
    Delete(_account, other, RelationshipKind::Friend);
    Delete(other, _account, RelationshipKind::Friend);
}

// The rows are read to their end and closed before the write begins. When nobody is due, no write
// is started at all.
void Relations::LetCrowdAnswer() {
    std::vector<std::int64_t> ready;
    {
        Database::Rows rows = _database.Select(
            fmt::format("SELECT other, since FROM relations JOIN accounts ON accounts.id = other"
                        " WHERE account = ? AND kind = ? AND {}",
                        IsMadeUp),
            _account, Number(RelationshipKind::Request));
        while (rows.Next()) {
            const std::int64_t other = rows.Integer(0);
            // Drawn from the pair and not stored, so each call finds the same delay. A draw of 20
            // means an answer once 25 s have passed since the request.
            const auto time = static_cast<std::int64_t>(Chance(other, SaltOfTime) % LongestAnswer);
            if (_now.Calendar - rows.Integer(1) >= (ShortestAnswer + time) * Second)
                ready.push_back(other);
        }
    }
    if (ready.empty()) return;
    _database.Write([&] {
        for (const std::int64_t other : ready) {
            // Four in five say yes. The draw knows nothing of the time, so whoever says no to a
            // player will say no to him again.
            const bool saysYes = Chance(other, SaltOfAnswer) % 5 != 0;
            if (saysYes) {
                // Seen from the other side, the player's request is an incoming one, so Befriend
                // turns it into a friendship.
                Relations(_database, other, _now).Befriend(_account);
            } else {
                Delete(_account, other, RelationshipKind::Request);
            }
        }
    });
}

void Relations::Meet(std::int64_t rival) {
    const bool isMadeUp =
        _database.Select(fmt::format("SELECT 1 FROM accounts WHERE id = ? AND {}", IsMadeUp), rival)
            .Next();
    // With the day in the salt, a rival makes up his mind once a day: playing him again on the
    // same day does not change the draw, about one in five.
    const std::int64_t day = _now.Calendar / TimeSpan::TicksPerDay;
    if (!isMadeUp || Chance(rival, SaltOfMeeting + day) % 5 != 0) return;
    for (const auto kind : {RelationshipKind::Friend, RelationshipKind::Request})
        if (Has(_account, rival, kind)) return;
    // Dated ahead by the length of a duel, so Read does not show it while they may still be
    // playing.
    Add(rival, _account, RelationshipKind::Request, _now.Calendar + DuelLength);
}

// Numbers steps of 5 s: 12 s and 14 s both give 2, 15 s gives 3.
std::int64_t Relations::CrowdMove(Moment now) {
    return now.Calendar / CrowdStep;
}

// The multiplications are meant to wrap, which unsigned numbers do by rule. The order of account,
// other and salt counts. Changing a constant here changes every later draw, such as who is online
// and who says yes.
std::uint64_t Relations::Chance(std::int64_t other, std::int64_t salt) const {
    std::uint64_t mixed = static_cast<std::uint64_t>(_account) * 0x9E3779B97F4A7C15ull;
    for (const std::int64_t part : {other, salt}) {
        mixed = (mixed ^ static_cast<std::uint64_t>(part)) * 0xBF58476D1CE4E5B9ull;
        mixed ^= mixed >> 29;
    }
    // The lowest bits of a product are the least mixed, so they are dropped. What is left is below
    // 2^56 and stays positive when cast to a signed number.
    return mixed >> 8;
}

bool Relations::Has(std::int64_t from, std::int64_t to, RelationshipKind kind) {
    return _database
        .Select("SELECT 1 FROM relations WHERE account = ? AND other = ? AND kind = ?", from, to,
                Number(kind))
        .Next();
}

void Relations::Add(std::int64_t from, std::int64_t to, RelationshipKind kind) {
    Add(from, to, kind, _now.Calendar);
}

// Where a unique constraint is already met by such a row, the new one is ignored and the old one
// keeps its since.
void Relations::Add(std::int64_t from, std::int64_t to, RelationshipKind kind, std::int64_t since) {
    _database.Run(
        "INSERT OR IGNORE INTO relations (account, other, kind, since) VALUES (?, ?, ?, ?)", from,
        to, Number(kind), since);
}

void Relations::Delete(std::int64_t from, std::int64_t to, RelationshipKind kind) {
    _database.Run("DELETE FROM relations WHERE account = ? AND other = ? AND kind = ?", from, to,
                  Number(kind));
}

}  // namespace Engine::Cloud
