/*
 * Offers the leaderboard interface on top of a shared LocalStore, plus two calls of its own for
 * setting up boards and trying out a season's end. It keeps no scores itself, so objects that
 * share a store work on the same boards.
 */
#pragma once

#include "engine/cloud/ILeaderboards.h"
#include "engine/cloud/IMadeUpWorld.h"
#include "engine/cloud/local/LocalStore.h"

namespace Engine::Cloud {

class LocalLeaderboards : public ILeaderboards {
public:
    explicit LocalLeaderboards(Share<LocalStore> store) : _store(std::move(store)) {}

    /// Adds boards or changes their rules. Scores stay.
    Task<> WriteRules(std::vector<BoardRules> boards);
    /// To try out how a season ends.
    Task<> PlaceOnLast(std::string board, int rank);

    // Rows of scores refer to a row of boards, so the board's rules have to be written first.
    Task<> AddScore(std::string board, double score, std::string metadata) override;
    Task<BoardEntry> OwnEntry(std::string board) override;
    Task<BoardPage> Scores(std::string board, PageOptions options) override;
    Task<BoardVersions> Versions(std::string board, std::optional<int> limit) override;
    Task<BoardPage> VersionScores(std::string board, std::string version,
                                  PageOptions options) override;
    Task<std::optional<BoardEntry>> OwnVersionEntry(std::string board,
                                                    std::string version) override;

private:
    Share<LocalStore> _store;
};

}  // namespace Engine::Cloud
