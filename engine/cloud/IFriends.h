#pragma once

#include <boost/describe/enum.hpp>
#include <string>
#include <vector>

#include "engine/base/Reflection.h"
#include "engine/base/Signal.h"
#include "engine/base/Task.h"

namespace Engine::Cloud {

enum class Availability { Unknown, Online, Busy, Away, Invisible, Offline };
BOOST_DESCRIBE_ENUM(Availability, Unknown, Online, Busy, Away, Invisible, Offline)

enum class RelationshipKind { Friend = 1, Block = 2, Request = 3 };
BOOST_DESCRIBE_ENUM(RelationshipKind, Friend, Block, Request)

/// What connects the signed-in player with another one.
struct Relationship {
    RelationshipKind Kind = RelationshipKind::Friend;
    std::string PlayerId;                                             // of the other one
    Cloud::Availability Availability = Cloud::Availability::Unknown;  // of friends only

    std::int64_t Revision = 0;  // of friends: changes with what they let others read

    std::string ToString() const { return EnumName(Kind) + " " + PlayerId; }
    bool operator==(const Relationship&) const = default;
};

/// Whether news from other players arrive.
enum class NewsState { Unknown, Unsubscribed, Subscribing, Subscribed, Unsynced, Error };
BOOST_DESCRIBE_ENUM(NewsState, Unknown, Unsubscribed, Subscribing, Subscribed, Unsynced, Error)

/// The signed-in player's friends, who would like to be one, and whom he doesn't want to meet.
class IFriends : public Counted {
public:
    /// Each in the order in which it came about.
    struct Relationships {
        std::vector<Relationship> Friends;
        std::vector<Relationship> Incoming;  // requests
        std::vector<Relationship> Outgoing;
        std::vector<Relationship> Blocks;
    };

    /// Reads the relationships and listens for news. Again for another player. When it fails, news
    /// may bring the relationships later.
    virtual Task<> Initialise() = 0;
    /// Answers at once; none before they could be read. A friend may also be blocked.
    virtual const Relationships* Known() const = 0;

    /// Asks, or accepts when the other one has asked. Gives what connects the two then.
    virtual Task<Relationship> AddFriend(std::string playerId) = 0;
    virtual Task<> AddBlock(std::string playerId) = 0;
    virtual Task<> DeleteFriend(std::string playerId) = 0;
    virtual Task<> DeleteIncomingRequest(std::string playerId) = 0;
    virtual Task<> DeleteBlock(std::string playerId) = 0;
    /// Friends see it until the game ends or is no longer heard of. The activity is JSON.
    virtual Task<> SetPresence(Cloud::Availability availability, std::string activity) = 0;

    // What others did; `Known` knows of it already. What the player does himself isn't told again.
    Signal<const Relationship&> RelationshipAdded;
    Signal<const Relationship&> RelationshipDeleted;
    Signal<const Relationship&> PresenceUpdated;  // or his revision
    Signal<> MessageReceived;                     // from another player; the local store has none
    Signal<NewsState> NewsStateChanged;
};

}  // namespace Engine::Cloud
