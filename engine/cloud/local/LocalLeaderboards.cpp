/*
 * Carries out leaderboard calls on the local database. Each method packs its work into a lambda
 * for the store, which runs it in turn away from the main thread, and Standings does the reckoning
 * for one board. The player's calls take the time before they queue, so a wait in the queue
 * doesn't change which moment a call is judged by. Failures thrown inside the work reach the
 * caller through the returned task.
 */
#include "engine/cloud/local/LocalLeaderboards.h"

#include "engine/cloud/local/Standings.h"

namespace Engine::Cloud {
namespace {

// OwnEntry throws this when Standings finds nothing for the player. The store passes a Failure on
// as it is, while other standard exceptions arrive with just their message and the code "store".
Failure EntryNotFound(const std::string& board) {
    return Failure(Area::Leaderboards, {.Reason = Reason::EntryNotFound,
                                        .Message = "the player has no score on " + board,
                                        .Code = "entry-not-found",
                                        .HttpStatus = 404});
}

// Scores throws this when Standings gives no page. VersionScores meets the same missing page with
// an empty one instead.
Failure SubmissionRequired(const std::string& board) {
    return Failure(Area::Leaderboards, {.Reason = Reason::ScoreSubmissionRequired,
                                        .Message = "only those with a score see " + board,
                                        .Code = "score-submission-required",
                                        .HttpStatus = 403});
}

}  // namespace

Task<> LocalLeaderboards::WriteRules(std::vector<BoardRules> boards) {
    // RunSurely needs no signed-in player and ignores the switches, so boards can be set up before
    // a sign-in. Call::AddScore serves here only to name the area of a failure.
    return _store->RunSurely(Call::AddScore, [boards = std::move(boards)](Database& database) {
        database.Write([&] {
            for (const BoardRules& board : boards) {
                // An existing board is updated in place. Replacing its row would delete it first,
                // and with foreign keys enforced ON DELETE CASCADE would take its scores along.
                // Times are stored in steps of 100 ns, so a period of one day is 864,000,000,000.
                database.Run(
                    "INSERT INTO boards (id, group_size, first_reset, reset_period, crowd_note)"
                    " VALUES (?, ?, ?, ?, ?) ON CONFLICT DO UPDATE SET"
                    " group_size = excluded.group_size, first_reset = excluded.first_reset,"
                    " reset_period = excluded.reset_period, crowd_note = excluded.crowd_note",
                    board.Id, board.GroupSize, board.FirstReset.Ticks(), board.ResetPeriod.Ticks(),
                    board.CrowdNote);
            }
        });
    });
}

Task<> LocalLeaderboards::PlaceOnLast(std::string board, int rank) {
    // Unlike WriteRules this acts on the signed-in player, so it fails without a session and obeys
    // the switches.
    return _store->RunForPlayer(
        Call::AddScore, [=, now = DateTime::UtcNow()](Database& database, std::int64_t account) {
            database.Write([&] { Standings(database, board, now).PlaceOnLast(account, rank); });
        });
}

Task<> LocalLeaderboards::AddScore(std::string board, double score, std::string metadata) {
    // `now` is set while the lambda is made, on the caller's side. A score sent at 11:59:59 is
    // added with that time even if its turn comes after 12:00.
    return _store->RunForPlayer(
        Call::AddScore, [=, now = DateTime::UtcNow()](Database& database, std::int64_t account) {
            database.Write([&] { Standings(database, board, now).Add(account, score, metadata); });
        });
}

Task<BoardEntry> LocalLeaderboards::OwnEntry(std::string board) {
    return _store->RunForPlayer(
        Call::ReadScores, [=, now = DateTime::UtcNow()](Database& database, std::int64_t account) {
            return database.Read([&] {
                const Standings standings(database, board, now);
                // Entry is empty when the player has no score in the running version; that becomes
                // a failure here, because the return type has no room for "none".
                const auto entry = standings.Entry(standings.Running(), account);
                if (!entry) throw EntryNotFound(board);
                return *entry;
            });
        });
}

Task<BoardPage> LocalLeaderboards::Scores(std::string board, PageOptions options) {
    return _store->RunForPlayer(
        Call::ReadScores, [=, now = DateTime::UtcNow()](Database& database, std::int64_t account) {
            return database.Read([&] {
                const Standings standings(database, board, now);
                const auto page = standings.Page(standings.Running(), account, options);
                if (!page) throw SubmissionRequired(board);
                return *page;
            });
        });
}

Task<BoardVersions> LocalLeaderboards::Versions(std::string board, std::optional<int> limit) {
    // The account goes unused, yet RunForPlayer still demands a valid session before it lists the
    // versions.
    return _store->RunForPlayer(
        Call::ReadVersions, [=, now = DateTime::UtcNow()](Database& database, std::int64_t) {
            return database.Read([&] { return Standings(database, board, now).Versions(limit); });
        });
}

// A player who took no part in a past version sees it empty, and asks for an older one.
Task<BoardPage> LocalLeaderboards::VersionScores(std::string board, std::string version,
                                                 PageOptions options) {
    return _store->RunForPlayer(Call::ReadVersions, [=, now = DateTime::UtcNow()](
                                                        Database& database, std::int64_t account) {
        return database.Read([&] {
            const Standings standings(database, board, now);
            return standings.Page(standings.ParsePast(version), account, options)
                .value_or(BoardPage());
        });
    });
}

Task<std::optional<BoardEntry>> LocalLeaderboards::OwnVersionEntry(std::string board,
                                                                   std::string version) {
    return _store->RunForPlayer(Call::ReadVersions, [=, now = DateTime::UtcNow()](
                                                        Database& database, std::int64_t account) {
        return database.Read([&] {
            const Standings standings(database, board, now);
            // Having no entry in a past version is an ordinary answer, so the empty optional goes
            // back to the caller where OwnEntry would throw.
            return standings.Entry(standings.ParsePast(version), account);
        });
    });
}

}  // namespace Engine::Cloud
