/*
 * Keeps friends, requests, blocks and presence in the store's file and tells the game what others
 * changed there. Initialise starts a Watch for each new session, which calls Look every second,
 * while Change carries out the player's own deeds. Both get a numbered Reading from Read and pass
 * it to Take, which compares it with _known and raises the events. The work in the store uses
 * _memory; _known belongs to the caller's side, so a Reading is what carries news between them.
 */
#include "engine/cloud/local/LocalFriends.h"

#include <algorithm>
#include <chrono>

#include "engine/base/Characters.h"
#include "engine/scene/Application.h"

namespace Engine::Cloud {
namespace {

using namespace std::chrono_literals;

constexpr auto BetweenLooks = 1s;
// Much rarer than the looks, because each sign is a write that makes the other games read
// everything again.
constexpr std::int64_t BetweenSigns = 10'000;  // ms, of life

// The system clock, not a steady one: the value goes into the file and has to mean the same to
// other processes and after a restart.
std::int64_t MachineTime() {
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    return std::chrono::duration_cast<std::chrono::milliseconds>(now).count();
}

// SQLite changes this number when another connection has committed, not for writes of this one. So
// the player's own signs of life don't look like news. It can be compared only with earlier values
// of the same connection.
std::int64_t DataVersion(Database& database) {
    Database::Rows rows = database.Select("PRAGMA data_version");
    rows.Next();
    return rows.Integer(0);
}

// Throws for an id that nobody has and for the player's own, so callers go on only with another
// existing account.
std::int64_t FindOther(Database& database, std::int64_t account, const std::string& playerId) {
    Database::Rows rows = database.Select("SELECT id FROM accounts WHERE player_id = ?", playerId);
    if (!rows.Next())
        throw Failure(Area::Friends, {.Reason = Reason::NotFound,
                                      .Message = "there is no such player",
                                      .Code = "player-not-found",
                                      .HttpStatus = 404});
    if (rows.Integer(0) == account)
        throw Failure(
            Area::Friends,
            {.Message = "nobody is his own friend", .Code = "own-player", .HttpStatus = 400});
    return rows.Integer(0);
}

// Inserts the first presence of an account and overwrites it from then on. It sets renewed as
// well, so a change of presence is also a sign of life.
void WritePresence(Database& database, std::int64_t account, Availability availability,
                   const std::string& activity) {
    database.Run(
        "INSERT INTO presences (account, availability, activity, renewed) VALUES (?, ?, ?, ?)"
        " ON CONFLICT DO UPDATE SET availability = excluded.availability,"
        " activity = excluded.activity, renewed = excluded.renewed",
        account, static_cast<int>(availability), activity, MachineTime());
}

// Compares the id alone: a friend whose presence changed is still the same player, and Take then
// reports an update instead of a loss and a gain.
bool IsSamePlayer(const Relationship& a, const Relationship& b) {
    return a.PlayerId == b.PlayerId;
}

}  // namespace

LocalFriends::LocalFriends(Share<LocalStore> store) : _store(std::move(store)) {
    // Tells the others at once, instead of leaving them to notice the silence. If the session has
    // changed since Initialise, nothing is written, as it would concern another player.
    Application::Quitting().Add(*this, [this] {
        if (_watched && _watched == _store->Session)
            SetPresence(Availability::Offline, "{}").IgnoreFailure();
    });
}

Task<> LocalFriends::MeetRival(LocalStore& store, std::string playerId) {
    return store.RunForPlayer(Call::ChangeFriends, [=, calendar = Time::UtcTicks()](
                                                       Database& database, std::int64_t account) {
        const std::int64_t rival = FindOther(database, account, playerId);
        const Relations::Moment now = {.Machine = MachineTime(), .Calendar = calendar};
        database.Write([&] { Relations(database, account, now).Meet(rival); });
    });
}

Task<> LocalFriends::Initialise() {
    const std::shared_ptr<Session> session = _store->Session;
    // Calling again in the same session keeps the running Watch. A new session gets an empty
    // _known and its own Memory, so its Moments start over, and work still under way for the old
    // one counts in the old Memory.
    if (_watched != session) {
        _watched = session;
        _known = {};
        _memory = std::make_shared<Memory>();
        if (session) Watch(session).Forget("news of friends");
    }
    // A first look always brings a Reading, which is why it can be taken without asking.
    const auto reading = co_await Look(true);
    // Somebody else may have signed in during the wait, and these are not his friends.
    if (session != _store->Session) co_return;
    Take(*reading);
    SetNewsState(NewsState::Subscribed);
}

Task<> LocalFriends::Watch(std::shared_ptr<Session> session) {
    while (true) {
        co_await Delay(BetweenLooks);
        const Task<std::optional<Reading>> look = Look(false);
        // Catches the failure so that the loop survives it: the state turns to Unsynced, and the
        // next look that succeeds brings back Subscribed.
        const std::exception_ptr failure = co_await FailureOf(look);
        // Asked after the look and before its result is used, so a player who left meanwhile
        // causes no more events.
        if (session != _store->Session || session->HasEnded) break;
        if (!failure && look.Result()) Take(*look.Result());
        SetNewsState(failure ? NewsState::Unsynced : NewsState::Subscribed);
    }
    // Initialise may already be watching a new session, whose state must not be overwritten.
    if (_watched == session) SetNewsState(NewsState::Unsubscribed);
}

Task<std::optional<LocalFriends::Reading>> LocalFriends::Look(bool isFirst) {
    return _store->RunForPlayer(
        Call::ReadFriends, [isFirst, memory = _memory, calendar = Time::UtcTicks()](
                               Database& database, std::int64_t account) {
            const Relations::Moment now = {.Machine = MachineTime(), .Calendar = calendar};
            // RenewedAt starts at 0, so the first look gives a sign at once. After one at 50'000
            // the next is due at 60'000. The update touches only an existing row; before the first
            // SetPresence there is nothing to renew.
            if (now.Machine - memory->RenewedAt >= BetweenSigns) {
                database.Run("UPDATE presences SET renewed = ? WHERE account = ?", now.Machine,
                             account);
                memory->RenewedAt = now.Machine;
            }
            Relations relations(database, account, now);
            // Nobody writes that somebody has fallen silent, or what made-up players do.
            const std::int64_t move = Relations::CrowdMove(now);
            // Stores the new move while comparing with the old one, so the crowd is let answer
            // once for each move.
            const bool hasCrowdMoved = std::exchange(memory->CrowdMove, move) != move;
            if (hasCrowdMoved) relations.LetCrowdAnswer();
            const bool isSilent = memory->NextSilence && now.Machine >= *memory->NextSilence;
            // Fetched before the lists are read: what another game writes in between changes the
            // number again, and the next look reads once more instead of missing it.
            const std::int64_t version = DataVersion(database);
            std::optional<Reading> reading;
            if (version == memory->Version && !isSilent && !hasCrowdMoved && !isFirst)
                return reading;
            memory->Version = version;
            return std::optional(database.Read([&] { return Read(relations, *memory); }));
        });
}

// Counts while the store works, so a higher Moment means a later reading, whichever answer arrives
// first. The first is 1, as Known() takes 0 for nothing read yet.
LocalFriends::Reading LocalFriends::Read(Relations& relations, Memory& memory) {
    memory.NextSilence = relations.NextSilence();
    return {.Relationships = relations.Read(), .Moment = ++memory.Moment};
}

// Does the work and reads the lists in the same Write, so the Reading already contains the deed.
// If FindOther or the work throws, Take isn't reached and _known stays as it was.
Task<RelationshipKind> LocalFriends::Change(std::string playerId, Work work) {
    const std::string other(Trim(playerId));  // copied by hand, perhaps
    struct Outcome {
        RelationshipKind Kind;
        Reading Now;
    };
    Outcome outcome = co_await _store->RunForPlayer(
        Call::ChangeFriends, [=, memory = _memory, calendar = Time::UtcTicks()](
                                 Database& database, std::int64_t account) {
            return database.Write([&] {
                Relations relations(database, account,
                                    {.Machine = MachineTime(), .Calendar = calendar});
                const RelationshipKind kind = work(relations, FindOther(database, account, other));
                return Outcome{kind, Read(relations, *memory)};
            });
        });
    // Names the other player so that Take raises no event about him; news of anybody else in this
    // Reading is still told.
    Take(std::move(outcome.Now), other);
    co_return outcome.Kind;
}

Task<Relationship> LocalFriends::AddFriend(std::string playerId) {
    const RelationshipKind kind = co_await Change(
        playerId,
        [](Relations& relations, std::int64_t other) { return relations.Befriend(other); });
    co_return Relationship{.Kind = kind, .PlayerId = playerId};
}

Task<> LocalFriends::AddBlock(std::string playerId) {
    co_await Change(std::move(playerId), [](Relations& relations, std::int64_t other) {
        relations.Block(other);
        // Work has to return a kind, but here and in the deletions below the result isn't used.
        return RelationshipKind::Block;
    });
}

Task<> LocalFriends::DeleteFriend(std::string playerId) {
    co_await Change(std::move(playerId), [](Relations& relations, std::int64_t other) {
        relations.Unfriend(other);
        return RelationshipKind::Friend;
    });
}

Task<> LocalFriends::DeleteIncomingRequest(std::string playerId) {
    co_await Change(std::move(playerId), [](Relations& relations, std::int64_t other) {
        relations.Decline(other);
        return RelationshipKind::Request;
    });
}

Task<> LocalFriends::DeleteBlock(std::string playerId) {
    co_await Change(std::move(playerId), [](Relations& relations, std::int64_t other) {
        relations.Unblock(other);
        return RelationshipKind::Block;
    });
}

Task<> LocalFriends::SetPresence(Cloud::Availability availability, std::string activity) {
    return _store->RunForPlayer(Call::SetPresence, [=](Database& database, std::int64_t account) {
        WritePresence(database, account, availability, activity);
    });
}

void LocalFriends::Take(Reading reading, std::string_view ownDeed) {
    // A late answer is dropped: once 7 is known, 6 changes nothing.
    if (reading.Moment <= _known.Moment) return;
    const IFriends::Relationships before = std::move(_known.Relationships);
    _known = std::move(reading);
    const IFriends::Relationships now = _known.Relationships;  // a handler may change it

    using List = std::vector<Relationship> IFriends::Relationships::*;
    // Each list is compared by itself. When an incoming request has become a friendship, the
    // player is added for Friends first and then deleted for Incoming, so a handler should look at
    // the Kind.
    for (const List list : {&IFriends::Relationships::Friends, &IFriends::Relationships::Incoming,
                            &IFriends::Relationships::Outgoing, &IFriends::Relationships::Blocks}) {
        const auto isOwnDeed = [&](const Relationship& each) { return each.PlayerId == ownDeed; };
        const auto find = [](const std::vector<Relationship>& where, const Relationship& what) {
            return std::ranges::find_if(where,
                                        [&](const auto& each) { return IsSamePlayer(each, what); });
        };
        for (const Relationship& each : before.*list) {
            if (!isOwnDeed(each) && find(now.*list, each) == (now.*list).end())
                RelationshipDeleted.Raise(each);
        }
        for (const Relationship& each : now.*list) {
            if (isOwnDeed(each)) continue;
            const auto old = find(before.*list, each);
            // Not there before means added; there before but different in some field means
            // updated; equal raises nothing.
            if (old == (before.*list).end()) {
                RelationshipAdded.Raise(each);
            } else if (*old != each) {
                PresenceUpdated.Raise(each);
            }
        }
    }
}

void LocalFriends::SetNewsState(NewsState state) {
    // Watch sets the state after every look, so without this handlers would be called each second.
    if (state == _newsState) return;
    _newsState = state;
    NewsStateChanged.Raise(state);
}

}  // namespace Engine::Cloud
