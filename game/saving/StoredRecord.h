#pragma once

#include <optional>
#include <span>

#include "engine/base/Task.h"
#include "game/core/online/ProfileValue.h"
#include "game/records/GameState.h"

namespace Orvane::GameStateSystem {

/// One value that is stored of the player.
struct StoredRecord {
    enum class Audience {
        Owner,
        Everybody,         // others read a copy of it
        EverybodyAndStart  // from which the game itself starts, too
    };

    std::string_view Name;  // for the log
    std::string_view Key;
    Audience Readers = Audience::Owner;
    ProfileValue (*Value)(const GameState& state) = nullptr;
    /// Puts into the state what was stored, or else the record of a new player, and mends it. Fails
    /// for what can't be read. None: the value follows from other records and is never read.
    Engine::Task<> (*Take)(GameState& state, const StoredRecord& row,
                           std::optional<std::string> stored) = nullptr;

    std::string_view Member = {};  // of GameState
    bool (*IsThere)(const GameState& state) = nullptr;

    bool IsPublic() const { return Readers != Audience::Owner; }
    bool IsReadFromPublic() const { return Readers == Audience::EverybodyAndStart; }

    /// In the order in which they are read.
    static std::span<const StoredRecord> All();
    /// Throws for a key that is none of theirs.
    static const StoredRecord& Of(std::string_view key);
};

}  // namespace Orvane::GameStateSystem
