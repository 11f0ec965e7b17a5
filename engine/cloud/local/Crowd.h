#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "engine/base/Task.h"
#include "engine/cloud/IPlayerData.h"
#include "engine/cloud/local/Database.h"

namespace Engine::Cloud {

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

namespace Crowd {

bool IsThere(Database& database);
/// Those who are there leave first.
void Replace(Database& database, const std::vector<CrowdPlayer>& players);
/// None for real players.
std::optional<std::string> NoteOf(Database& database, std::int64_t account);

}  // namespace Crowd
}  // namespace Engine::Cloud
