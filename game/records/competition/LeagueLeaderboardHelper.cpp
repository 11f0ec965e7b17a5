/*
 * Submits the player's season score to his league's board and a global one, reads his tier and
 * group back, and moves him on when a season has ended. Wins and average points travel as one
 * packed number, so that boards can sort by it. The check for a first score and CatchUp share one
 * gate, and both submit through AddPlayerScore, which then refreshes the saved tier. After a
 * season, past versions of the board are searched for his last standing; its zone decides the next
 * league, where he begins with a score of 0.
 */
#include "game/records/competition/LeagueLeaderboardHelper.h"

#include <fmt/format.h>

#include "engine/base/Join.h"
#include "engine/cloud/Failure.h"
#include "game/core/service/Gate.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/PlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/competition/BoardAccess.h"
#include "game/tables/competition/LeagueDatabase.h"
#include "game/tables/competition/LeagueLeaderboardMetadata.h"

namespace Orvane::League::LeagueLeaderboardHelper {

using namespace BoardAccess;
using namespace Engine;
using Cloud::BoardEntry;
using GameStateSystem::GameState;

namespace {

constexpr const char* GlobalBoard = "GLOBAL";
// Inclusive: series 6 still belongs to the boards ending in _A, series 7 to those in _B.
constexpr std::uint16_t LastSerieOfGroupA = 6;
// Room for the average below the wins. Submitted scores are packed with it, so another value would
// make those already on the boards unpack wrongly.
constexpr std::uint64_t WinStep = 65536;
constexpr float PointsPrecision = 100;

// Opens an edit only when the tier really changes.
void SetTier(const LeagueGameStateData& league, LeagueLeaderboardTier tier) {
    if (league.CurrentPlayerTier != tier) Edit(league)->CurrentPlayerTier = tier;
}

/// Away from the cloud, and while the table of leagues can't be read.
bool HasNoBoard() {
    return IsOffline() || LeagueDatabase::GetInstance()->IsEmpty();
}

/// The player's board, and with boards by series also the one on which he may have been before.
std::vector<std::string> BoardsOfLeague() {
    const GameState& state = GameState::Current();
    const std::string key = state.LeagueGameStateData->GetLeagueData()->LeaderboardKey;
    if (state.LeagueGameStateData->CurrentPlayerSerieLeague.empty()) return {key};
    const bool isInA = state.SeriesPlayerData->GetMostAdvancedSerieID() <= LastSerieOfGroupA;
    // The order matters: the first board is the one he plays on now, the second is only searched
    // after a season's end. With series 6 that is _A, then _B.
    return {key + (isInA ? "_A" : "_B"), key + (isInA ? "_B" : "_A")};
}

struct FinalStanding {
    int Rank = 0;  // from 0
    int PlayerCount = 0;
};

// The parameters are copies, so they last through both waits. The calls run in order: if the
// league's board refuses, the global one isn't tried, and if only the global one fails, the
// league's board already has the score.
Task<> Submit(std::string board, double score, std::string metadata) {
    co_await Boards().AddScore(board, score, metadata);
    co_await Boards().AddScore(GlobalBoard, score, metadata);
}

/// The board has had another score of the player's meanwhile, and keeps that.
bool IsConflict(const std::exception_ptr& failure) {
    constexpr int Conflict = 409;
    // Rethrowing is how the type inside an exception_ptr can be seen. No failure, or one of
    // another type, is no conflict.
    try {
        if (failure) std::rethrow_exception(failure);
    } catch (const Cloud::Failure& reason) {
        return reason.HttpStatus() == Conflict;
    } catch (...) {
    }
    return false;
}

double ScoreOf(const GameStateSystem::CurrentSeasonData& season) {
    return PackScore(season.RaceVictories, season.GetAverageSeasonRacePoints());
}

/// One check at a time, so that none submits what another one has just changed.
const Gate submissions;

/// None in a season in which he took no part.
Task<std::optional<FinalStanding>> StandingIn(std::string board, std::string version) {
    const Task<std::optional<BoardEntry>> entry = Boards().OwnVersionEntry(board, version);
    // He can be absent in two ways: the call fails as missing, or it succeeds with an empty entry.
    if (IsMissing(co_await FailureOf(entry)) || !entry.Result()) co_return std::nullopt;
    // Only the total is wanted, so one entry is enough.
    const Cloud::BoardPage page = co_await Boards().VersionScores(board, version, {.Limit = 1});
    // ZoneOf divides by this count.
    if (page.Total == 0) co_return std::nullopt;
    const BoardEntry own = *entry.Result();
    Log::Info(fmt::format(
        "[LEAGUE LEADERBOARD] Found previous entry for player in version {}: Rank {}, Score {}",
        version, own.Rank, own.Score));
    co_return FinalStanding{own.Rank, page.Total};
}

/// In the newest finished season in which he took part.
Task<std::optional<FinalStanding>> FindPreviousStanding(std::string board) {
    constexpr int SeasonsBack = 6;
    const Task<Cloud::BoardVersions> versions = Boards().Versions(board, SeasonsBack);
    if (IsMissing(co_await FailureOf(versions)) || versions.Result().Past.empty()) {
        Log::Warning("[LEAGUE LEADERBOARD] No versions found for leaderboard key: " + board);
        co_return std::nullopt;
    }
    const Cloud::BoardVersions known = versions.Result();
    // The first standing found ends the search, so the versions have to come newest first.
    for (const Cloud::BoardVersion& version : known.Past) {
        const Task<std::optional<FinalStanding>> standing = StandingIn(board, version.Id);
        // An older season would be the wrong answer.
        if (const std::exception_ptr failure = co_await FailureOf(standing)) {
            Log::Exception(
                "[LEAGUE LEADERBOARD] Exception while getting player score for version " +
                    version.Id,
                failure);
            std::rethrow_exception(failure);
        }
        if (standing.Result()) co_return standing.Result();
    }
    co_return std::nullopt;
}

// Rank counts from 0, hence the + 1. Among 100 players, ranks 0 to 24 go up, 25 to 74 stay in the
// middle and the rest are at the bottom. A player alone on his board has a share of 1 and lands at
// the bottom.
LeagueLeaderboardTier ZoneOf(const FinalStanding& standing) {
    constexpr float Promoted = 0.25f;
    constexpr float Staying = 0.75f;
    const float share =
        static_cast<float>(standing.Rank + 1) / static_cast<float>(standing.PlayerCount);
    if (share <= Promoted) return LeagueLeaderboardTier::UP;
    return share <= Staying ? LeagueLeaderboardTier::MIDDLE : LeagueLeaderboardTier::BOTTOM;
}

}  // namespace

std::string GetLeaderboardKey() {
    return BoardsOfLeague().front();
}

// The checks compare this text as a whole with what the board has. A change to its fields or their
// form therefore makes older entries look outdated and has them submitted again.
std::string MetadataOf(const GameStateSystem::PlayerData& player) {
    return ToJson(
        LeagueLeaderboardMetadata{.PlayerName = player.Name,
                                  .Country = player.Country,
                                  .TeamImageID = player.TeamImageID,
                                  .ProfilePictureAddress = std::to_string(player.TeamImageID)});
}

// 3 wins and an average of 12.5 give 3 * 65536 + 1250 = 197858. The average must not be negative
// and has to stay below 655.36, or it would count as a further win. Decimals after the second are
// cut off. The sum stays below 2^48 then, which a double holds exactly.
double PackScore(std::uint32_t wins, float avgPoints) {
    const auto points = static_cast<std::uint64_t>(avgPoints * PointsPrecision);
    return static_cast<double>(wins * WinStep + points);
}

// The reverse: 197858 / 65536 gives 3 wins, and the remainder 1250 gives 12.5.
Score UnpackScore(double score) {
    const auto packed = static_cast<std::uint64_t>(score);
    return {.Wins = static_cast<std::uint32_t>(packed / WinStep),
            .AvgPoints = static_cast<float>(packed % WinStep) / PointsPrecision};
}

Task<> AddPlayerScore(bool resetScore) {
    if (HasNoBoard()) co_return;
    const GameState state = GameState::Current();  // holds the records through the waits
    const std::string board = GetLeaderboardKey();
    const double score = resetScore ? 0 : ScoreOf(*state.SeasonData);
    const std::string metadata = MetadataOf(*state.Player);
    const std::exception_ptr refusal = co_await FailureOf(Submit(board, score, metadata));
    // A conflict means that the board has a score, so the tier can still be refreshed below. Any
    // other refusal ends the method before that.
    if (IsConflict(refusal)) {
        Log::Warning("[LEAGUE LEADERBOARD] Score submission conflict for leaderboard " + board +
                     ". Keeping existing score. Details: " + Describe(refusal));
    } else if (refusal) {
        std::rethrow_exception(refusal);
    } else {
        Log::Info(
            fmt::format("[LEAGUE LEADERBOARD] Added score {} to leaderboard {}", score, board));
    }

    // The tier comes from the board, so it is asked for only after the submission. If that fails,
    // the saved tier stays and the submission still counts as done.
    const Task<LeagueLeaderboardTier> tier = GetPlayerTier();
    if (const std::exception_ptr failure = co_await FailureOf(tier)) {
        Log::Error("[LEAGUE LEADERBOARD] Failed to refresh player tier after score submission: " +
                   Describe(failure));
    } else {
        SetTier(*state.LeagueGameStateData, tier.Result());
    }
}

Task<> AddDefaultPlayerScoreIfNeeded() {
    if (HasNoBoard()) co_return;
    const auto turns = submissions.OfThisGame();
    // AddPlayerScore doesn't enter the gate itself, so it can be awaited while this slot is held.
    const Semaphore::Slot slot = co_await turns->Enter();
    const std::string board = GetLeaderboardKey();
    // Stays false when the check fails: a score of 0 is sent only when the player is known to be
    // missing.
    bool isMissing = false;
    try {
        isMissing = IsMissing(co_await FailureOf(Boards().OwnEntry(board)));
    } catch (...) {
        Log::Exception("[LEAGUE LEADERBOARD] Failed to check existing player score for " + board);
    }
    if (isMissing) co_await AddPlayerScore(true);
}

Task<> CatchUp() {
    if (HasNoBoard()) co_return;
    const GameState state = GameState::Current();  // holds the records through the waits
    // The state is a parameter and not a capture, so the coroutine keeps its own copy in its
    // frame. Gathering the steps in one coroutine lets a single FailureOf catch what goes wrong in
    // any of them.
    const std::exception_ptr failure = co_await FailureOf([](GameState state) -> Task<> {
        // Before that, these are the points of another season.
        co_await GameStateSystem::CurrentSeasonData::ResetDataIfNeeded();
        const auto turns = submissions.OfThisGame();
        const Semaphore::Slot slot = co_await turns->Enter();
        const Task<BoardEntry> entry = Boards().OwnEntry(GetLeaderboardKey());
        if (IsMissing(co_await FailureOf(entry))) co_return co_await AddPlayerScore();
        // Only a lower score on the board counts as behind; a higher one is left alone.
        const bool isBehind = entry.Result().Score < ScoreOf(*state.SeasonData);
        if (isBehind || entry.Result().Metadata != MetadataOf(*state.Player))
            co_await AddPlayerScore();
    }(state));
    if (failure)
        Log::Exception("bringing the player's score on his league's board up to date", failure);
}

Task<LeagueLeaderboardTier> GetPlayerTier() {
    if (HasNoBoard()) co_return LeagueLeaderboardTier::BOTTOM;
    const BoardEntry entry = co_await Boards().OwnEntry(GetLeaderboardKey());
    // A tier that is empty or unknown counts as the bottom one.
    co_return ParseEnum<LeagueLeaderboardTier>(entry.Tier).value_or(LeagueLeaderboardTier::BOTTOM);
}

Task<std::int32_t> GetPlayerScore() {
    if (HasNoBoard()) co_return 0;
    const BoardEntry entry = co_await Boards().OwnEntry(GetLeaderboardKey());
    // Fits as long as he has fewer than 32768 wins, since 32768 * 65536 is 2^31.
    co_return static_cast<std::int32_t>(entry.Score);
}

Task<std::vector<BoardEntry>> GetBucketData() {
    if (HasNoBoard()) co_return std::vector<BoardEntry>();
    const Task<Cloud::BoardPage> page =
        Boards().Scores(GetLeaderboardKey(), {.Limit = 100, .HasMetadata = true});
    if (const std::exception_ptr failure = co_await FailureOf(page)) {
        Log::Error("[LEAGUE LEADERBOARD] Exception while getting bucket data: " +
                   Describe(failure));
        co_return std::vector<BoardEntry>();
    }
    co_return page.Result().Entries;
}

Task<> PrintBucketData() {
    const std::vector<BoardEntry> entries = co_await GetBucketData();
    Log::Info(fmt::format("[LEAGUE LEADERBOARD] Total entry in {} is {}", GetLeaderboardKey(),
                          entries.size()));
    std::string lines = "[LEAGUE LEADERBOARD] Entries:\n";
    for (const BoardEntry& entry : entries)
        lines += fmt::format("PlayerId: {}, Score: {:.0f}, Rank: {}\n", entry.PlayerId, entry.Score,
                             entry.Rank);
    Log::Info(lines);
}

Task<TimeSpan> GetTimeForNextResetAsync() {
    if (HasNoBoard()) co_return TimeSpan();
    const Cloud::BoardVersions versions = co_await Boards().Versions(GetLeaderboardKey());
    // Zero when no next reset is known, the same as without a board.
    co_return versions.NextReset ? *versions.NextReset - DateTime::UtcNow() : TimeSpan();
}

Task<std::optional<PreviousLeagueData>> UpdateLeagueDataAfterReset() {
    if (IsOffline()) co_return std::nullopt;
    // Being offline is dealt with above, so only an empty table of leagues gets here. It throws,
    // as returning none would look as if he had taken no part.
    if (HasNoBoard()) throw InvalidOperation("a season's end waits for the table of leagues");
    const GameState state = GameState::Current();  // holds the records through the waits
    // Collected before the league changes, since the search needs the boards of the season that
    // has ended.
    std::vector<std::string> boards = BoardsOfLeague();
    // The board of a league that has been taken out since can't be named any more, and on another
    // one he may only have been seasons ago.
    if (!LeagueDatabase::GetInstance()->Find(state.LeagueGameStateData->CurrentPlayerLeagueID))
        boards = {GlobalBoard};
    for (const std::string& board : boards) {
        // A failure leaves the method here, before the records are edited, so a later call starts
        // from the same league.
        const std::optional<FinalStanding> standing = co_await FindPreviousStanding(board);
        if (!standing) continue;
        const LeagueLeaderboardTier tier = ZoneOf(*standing);
        Edit(*state.LeagueGameStateData)->UpdateLeagueID(tier);
        // Has to come after the edit, as it takes its board from the records. Nobody waits for it,
        // so the result is returned without the submission.
        AddDefaultPlayerScoreIfNeeded().Forget("the first score in a league");
        co_return PreviousLeagueData{.PreviousRank = standing->Rank, .PreviousTier = tier};
    }
    SetTier(*state.LeagueGameStateData, LeagueLeaderboardTier::BOTTOM);
    Log::Warning(
        "[LEAGUE LEADERBOARD] No previous leaderboard entry found for player. Keeping current "
        "league ID and tier.");
    co_return std::nullopt;
}

}  // namespace Orvane::League::LeagueLeaderboardHelper
