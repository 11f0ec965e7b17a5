#pragma once

#include <map>
#include <optional>

#include "engine/cloud/ILeaderboards.h"
#include "engine/cloud/IMadeUpWorld.h"
#include "engine/cloud/local/Database.h"

namespace Engine::Cloud {

/// One board at one moment. Its versions are numbered from the first reset on; what runs at that
/// moment is the version that the next reset ends.
class Standings {
public:
    /// Fails when there is no such board.
    Standings(Database& database, const std::string& board, DateTime now);

    std::int64_t Running() const;
    /// Of past versions only; others fail.
    std::int64_t ParsePast(const std::string& version) const;
    BoardVersions Versions(std::optional<int> limit) const;

    void Add(std::int64_t account, double score, const std::string& metadata);
    /// Puts him behind so many others of the first group, when the last version ended.
    void PlaceOnLast(std::int64_t account, int rank);
    std::optional<BoardEntry> Entry(std::int64_t version, std::int64_t account) const;
    /// None for a player without a group.
    std::optional<BoardPage> Page(std::int64_t version, std::int64_t account,
                                  const PageOptions& options) const;

private:
    std::optional<std::int64_t> GroupOf(std::int64_t version, std::int64_t account) const;
    std::int64_t GroupWithRoom() const;
    int CountEntries(std::int64_t version, std::int64_t group) const;
    /// Those whom nobody plays stand in every group. Best first.
    const std::vector<BoardEntry>& CrowdOf(std::int64_t version) const;
    DateTime EndOf(std::int64_t version) const;

    Database& _database;
    BoardRules _rules;
    DateTime _now;
    mutable std::map<std::int64_t, std::vector<BoardEntry>> _crowds;  // by version
};

}  // namespace Engine::Cloud
