#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "engine/base/Task.h"
#include "engine/cloud/IPlayerData.h"

namespace Engine::Cloud {

/// How a leaderboard runs.
struct BoardRules {
    std::string Id;
    int GroupSize = 0;           // players a group; 0: all in one
    DateTime FirstReset;         // UTC; later and earlier ones follow from the period
    TimeSpan ResetPeriod;        // none: it is never reset
    std::string CrowdNote = {};  // JSON, for the rules of those whom nobody plays
};

/// A player whom nobody plays, so that a new cloud isn't an empty one. No device has his token.
struct CrowdPlayer {
    std::string PlayerId;
    std::string Note;      // JSON, for the rules
    std::string Metadata;  // on each board on which he stands
    IPlayerData::Values Public;
};

/// What the crowd reaches isn't stored: it follows from who they are and from the moment in which
/// somebody looks. So they go on while nobody plays, and a clock that was moved finds a finished
/// season. The game assigns its own rules before the first call to the cloud; they run on any
/// thread.
struct CrowdRules {
    /// None when he isn't on this board.
    std::optional<double> (*Score)(const std::string& boardNote, const std::string& playerNote,
                                   DateTime at) = nullptr;
    /// A public value in JSON, brought up to that moment.
    std::string (*Value)(const std::string& key, std::string json, const std::string& playerNote,
                         DateTime at) = nullptr;

    static CrowdRules& Current();
};

/// What a cloud needs from the game as long as nobody else plays: its boards, and players for them.
/// A real one has both, and leaves this part out.
class IMadeUpWorld : public Counted {
public:
    virtual Task<> WriteBoardRules(std::vector<BoardRules> boards) = 0;
    /// Whether there are players whom nobody plays.
    virtual Task<bool> HasCrowd() = 0;
    /// Another game may have been faster: its crowd then stays.
    virtual Task<> WriteCrowd(std::vector<CrowdPlayer> players) = 0;
    /// The player has a duel with this one. A made-up one may ask him for friendship afterwards.
    virtual Task<> MeetRival(std::string playerId) = 0;
};

}  // namespace Engine::Cloud
