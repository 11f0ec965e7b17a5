#pragma once

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <chrono>
#include <optional>
#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/cloud/Failure.h"

namespace Engine::Cloud {

/// The calls that can be told to misbehave.
enum class Call {
    Any,
    Initialise,
    SignInAnonymously,
    SignInWithPlatform,
    LinkPlatform,
    UnlinkPlatform,
    StoredPlayerName,
    UpdatePlayerName,
    DeleteAccount,
    SignOut,
    FetchConfig,
    SaveData,
    LoadData,
    DeleteData,
    FindPlayers,
    AddScore,
    ReadScores,
    ReadVersions,
    UseEconomy,
    ReadFriends,
    ChangeFriends,
    SetPresence,
};
BOOST_DESCRIBE_ENUM(Call, Any, Initialise, SignInAnonymously, SignInWithPlatform, LinkPlatform,
                    UnlinkPlatform, StoredPlayerName, UpdatePlayerName, DeleteAccount, SignOut,
                    FetchConfig, SaveData, LoadData, DeleteData, FindPlayers, AddScore, ReadScores,
                    ReadVersions, UseEconomy, ReadFriends, ChangeFriends, SetPresence)

Area AreaOf(Call call);

/// How a call misbehaves.
struct Misbehaviour {
    int Failures = 0;  // so many of the next calls fail
    FailureDetails Failure{.Message = "the cloud was told to fail"};
    float ShortestDelay = 0;  // seconds until the answer comes
    float LongestDelay = 0;

    BOOST_DESCRIBE_CLASS(Misbehaviour, (), (Failures, Failure, ShortestDelay, LongestDelay), (), ())
};

/// Makes the local cloud as slow and unreliable as a real one, for tests and for trying out. To
/// take away the network, set that of the device: every call but Initialise and SignOut then fails.
class Switches {
public:
    using Table = OrderedMap<Call, Misbehaviour>;

    explicit Switches(Table table = {}) : _table(std::move(table)) {}

    /// For all calls: Of(Call::Any). A call's own entry holds before that one.
    Misbehaviour& Of(Call call) { return _table[call]; }
    /// Sign-ins succeed and yet leave nobody signed in, as those of a suspended player might.
    bool TurnsPlayersAway = false;
    void Reset() { *this = Switches(); }

    struct Plan {
        std::exception_ptr Failure;
        std::chrono::milliseconds Delay{};
    };
    /// What is to become of a call that begins now.
    Plan Next(Call call);

private:
    Table _table;
};

}  // namespace Engine::Cloud
