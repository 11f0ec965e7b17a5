/*
 * Keeps a Grand Prix weekend's cloud board in step with the points in the player's race pass and
 * reads it back. Asking for the rank first runs the check, which compares the board's entry with
 * the records and submits when it is missing, lower or differently labelled. Checks take turns
 * through a gate; a direct submission does not. Failures while checking, submitting or listing end
 * in the log, but one while reading the rank reaches the caller unless the player is merely
 * missing.
 */
#include "game/records/competition/GrandPrixLeaderboardHelper.h"

#include <fmt/format.h>

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "game/core/service/Gate.h"
#include "game/records/GameState.h"
#include "game/records/GrandPrixPlayerDatas.h"
#include "game/records/PlayerData.h"
#include "game/records/competition/BoardAccess.h"
#include "game/records/competition/LeagueLeaderboardHelper.h"

namespace Orvane::GrandPrixLeaderboardHelper {

using namespace BoardAccess;
using namespace Engine;
using Cloud::BoardEntry;
using GameStateSystem::GameState;
using League::LeagueLeaderboardHelper::MetadataOf;

namespace {

constexpr int BucketSize = 100;

double PointsOf(const GameState& state, const GrandPrixData& grandPrix) {
    return state.GrandPrixPlayerDatas->GetOrCreateGrandPrixPlayerData(grandPrix.ID)
        .GetRacePass()
        .GetTotalGrandPrixPoints();
}

/// Whether the board shows the player as he is.
Task<bool> IsUpToDate(GameState state, std::shared_ptr<GrandPrixData> grandPrix) {
    const Task<BoardEntry> entry = Boards().OwnEntry(grandPrix->LeaderboardKey);
    // IsMissing throws on whatever isn't a missing player, so Result() below is read only after a
    // successful call.
    if (IsMissing(co_await FailureOf(entry))) co_return false;
    // More points on the board count as up to date: with 46 in the records, 50 there sends
    // nothing, 40 does. The metadata has to match to the letter, so a new country or team picture
    // also leads to a submission.
    co_return entry.Result().Score >= PointsOf(state, *grandPrix) &&
        entry.Result().Metadata == MetadataOf(*state.Player);
}

}  // namespace

Task<> AddPlayerScore(std::shared_ptr<GrandPrixData> grandPrix) {
    if (IsOffline()) co_return;
    // The reference holds through the wait, as the coroutine's own shared pointer keeps the
    // weekend alive.
    const std::string& board = grandPrix->LeaderboardKey;
    if (board.empty()) {
        Log::Warning(fmt::format("[GRAND PRIX LEADERBOARD] Grand Prix {0} has no leaderboard key.",
                                 grandPrix->ID));
        co_return;
    }
    const GameState state = GameState::Current();  // holds the records through the wait
    const double score = PointsOf(state, *grandPrix);
    const std::exception_ptr failure =
        co_await FailureOf(Boards().AddScore(board, score, MetadataOf(*state.Player)));
    if (failure) {
        Log::Warning(
            fmt::format("[GRAND PRIX LEADERBOARD] Score submission failed for leaderboard {}: {}",
                        board, Describe(failure)));
    } else {
        Log::Info(fmt::format("[GRAND PRIX LEADERBOARD] Added score {0} to leaderboard {1}", score,
                              board));
    }
}

Task<> AddPlayerScoreIfNeeded(std::shared_ptr<GrandPrixData> grandPrix) {
    static const Gate gate;  // two views that open together submit once
    if (IsOffline() || grandPrix->LeaderboardKey.empty()) co_return;
    const auto turns = gate.OfThisGame();
    // Entered before the check, so that a second caller already finds what the first one
    // submitted.
    const Semaphore::Slot slot = co_await turns->Enter();
    const Task<bool> isUpToDate = IsUpToDate(GameState::Current(), grandPrix);
    if (const std::exception_ptr failure = co_await FailureOf(isUpToDate)) {
        Log::Error(
            fmt::format("[GRAND PRIX LEADERBOARD] Failed to check existing player score for {}: {}",
                        grandPrix->LeaderboardKey, Describe(failure)));
        co_return;
    }
    // Still within the slot; AddPlayerScore takes none itself, so waiting for it here can't block.
    if (!isUpToDate.Result()) co_await AddPlayerScore(grandPrix);
}

Task<std::optional<int>> GetPlayerRank(std::shared_ptr<GrandPrixData> grandPrix) {
    if (IsOffline() || grandPrix->LeaderboardKey.empty()) co_return std::nullopt;
    // A check that failed is only logged, so the rank read below may still belong to older points.
    co_await AddPlayerScoreIfNeeded(grandPrix);
    const Task<BoardEntry> entry = Boards().OwnEntry(grandPrix->LeaderboardKey);
    if (IsMissing(co_await FailureOf(entry))) co_return std::nullopt;
    co_return entry.Result().Rank;
}

Task<std::vector<BoardEntry>> GetBucketData(std::shared_ptr<GrandPrixData> grandPrix) {
    if (IsOffline() || grandPrix->LeaderboardKey.empty()) co_return std::vector<BoardEntry>();
    const Task<Cloud::BoardPage> page =
        Boards().Scores(grandPrix->LeaderboardKey, {.Limit = BucketSize, .HasMetadata = true});
    if (const std::exception_ptr failure = co_await FailureOf(page)) {
        Log::Error("[GRAND PRIX LEADERBOARD] Exception while getting bucket data: " +
                   Describe(failure));
        co_return std::vector<BoardEntry>();
    }
    co_return page.Result().Entries;
}

}  // namespace Orvane::GrandPrixLeaderboardHelper
