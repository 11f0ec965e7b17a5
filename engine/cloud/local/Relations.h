#pragma once

#include "engine/cloud/IFriends.h"
#include "engine/cloud/local/Database.h"

namespace Engine::Cloud {

/// Friendships, requests and blocks in the store, as one account sees them. All within a
/// transaction, unless it says otherwise.
///
/// Made-up players take part: they answer requests, sometimes send one, and come and go.
class Relations {
public:
    struct Moment {
        std::int64_t Machine = 0;   // ms since 1970: players see each other in real time
        std::int64_t Calendar = 0;  // of the player's game, by which made-up players live
    };
    Relations(Database& database, std::int64_t account, Moment now)
        : _database(database), _account(account), _now(now) {}

    /// Without a sign of life for this long a player is offline.
    static constexpr std::int64_t LongestSilence = 30'000;  // ms

    IFriends::Relationships Read();
    /// When the next friend will be offline if nothing is heard of him; none when all are.
    std::optional<std::int64_t> NextSilence();

    RelationshipKind Befriend(std::int64_t other);
    /// Also ends what connected the two.
    void Block(std::int64_t other);
    void Unblock(std::int64_t other) { Delete(_account, other, RelationshipKind::Block); }
    void Unfriend(std::int64_t other);
    void Decline(std::int64_t other) { Delete(other, _account, RelationshipKind::Request); }

    /// Made-up players whose time has come say yes or no, in a transaction of its own.
    void LetCrowdAnswer();
    /// A made-up rival may ask the player after their duel.
    void Meet(std::int64_t rival);
    /// Another number whenever made-up players may have done something.
    static std::int64_t CrowdMove(Moment now);

private:
    bool Has(std::int64_t from, std::int64_t to, RelationshipKind kind);
    void Add(std::int64_t from, std::int64_t to, RelationshipKind kind);
    void Add(std::int64_t from, std::int64_t to, RelationshipKind kind, std::int64_t since);
    void Delete(std::int64_t from, std::int64_t to, RelationshipKind kind);
    std::vector<Relationship> ReadFriends();
    std::vector<Relationship> ReadOthers(std::string_view statement, RelationshipKind kind);
    /// The same number for the same two, whoever asks.
    std::uint64_t Chance(std::int64_t other, std::int64_t salt) const;

    Database& _database;
    std::int64_t _account;
    Moment _now;
};

}  // namespace Engine::Cloud
