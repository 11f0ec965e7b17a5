#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "engine/base/Task.h"

namespace Engine::Cloud {

struct BoardEntry {
    std::string PlayerId;
    int Rank = 0;  // from 0
    double Score = 0;
    std::string Tier;      // "UP", "MIDDLE" or "BOTTOM"
    std::string Metadata;  // JSON, when it was asked for
};

struct BoardPage {
    std::vector<BoardEntry> Entries;  // by rank
    int Total = 0;
};

/// Final standings.
struct BoardVersion {
    std::string Id;
    DateTime End;  // UTC
};

struct BoardVersions {
    std::vector<BoardVersion> Past;     // newest first
    std::optional<DateTime> NextReset;  // UTC; none when the board is never reset
};

struct PageOptions {
    int Offset = 0;
    int Limit = 100;
    bool HasMetadata = false;
};

/// Standings, highest score first and the earlier of equals before the later. Some boards put their
/// players into small groups: pages, totals, ranks and tiers then all speak of the player's own
/// group.
class ILeaderboards : public Counted {
public:
    /// Replaces the player's score and metadata, a JSON object. An unchanged score keeps its place.
    virtual Task<> AddScore(std::string board, double score, std::string metadata) = 0;
    virtual Task<BoardEntry> OwnEntry(std::string board) = 0;
    virtual Task<BoardPage> Scores(std::string board, PageOptions options = {}) = 0;

    virtual Task<BoardVersions> Versions(std::string board, std::optional<int> limit = {}) = 0;
    virtual Task<BoardPage> VersionScores(std::string board, std::string version,
                                          PageOptions options = {}) = 0;
    virtual Task<std::optional<BoardEntry>> OwnVersionEntry(std::string board,
                                                            std::string version) = 0;
};

}  // namespace Engine::Cloud
