#include "game/competition/crowd/CrowdProgress.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <unordered_map>

#include "engine/base/Json.h"
#include "engine/cloud/IMadeUpWorld.h"
#include "game/core/constants/K.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/Keys.h"
#include "game/records/StatsData.h"
#include "game/records/competition/LeagueLeaderboardHelper.h"

namespace Orvane::Crowd::CrowdProgress {

using Engine::DateTime;
using Engine::TimeSpan;

namespace {

struct Season {
    int Number = 0;
    double Passed = 0;  // from 0 to 1
};

Season SeasonAt(DateTime at) {
    const double seasons =
        std::max((at - K::FIRST_SEASON_START_DATE).TotalDays() / K::SEASON_DURATION_DAYS, 0.0);
    return {.Number = static_cast<int>(seasons), .Passed = seasons - std::floor(seasons)};
}

/// From 0 to 1, without a pattern that anybody would see.
double Chance(int player, int season) {
    const double wave = std::sin(player * 12.9898 + season * 78.233) * 43758.5453;
    return wave - std::floor(wave);
}

/// A place among `count`, another one each season. All places are taken.
double Place(int seat, int count, int season) {
    constexpr int Step = 17;  // seasons that follow each other have little in common
    return ((seat + season * Step) % count + 0.5) / count;
}

// Who rides eight duels a day and wins a little more than half of them has 61 wins: enough for the
// best quarter of the last league but one.
double FinalWins(const PlayerNote& player, int season) {
    const double height = player.Leagues < 3 ? 0 : player.League / (player.Leagues - 2.0);
    const double promoted = std::lerp(20, 60, height);
    const double relegated = std::lerp(5, 35, height);
    const double place = Place(player.Seat % player.Seats, player.Seats, season);
    constexpr double NeverRaces = 0.9;
    if (place > NeverRaces) return 0;
    if (place > 0.75) return std::lerp(relegated, 1, (place - 0.75) / (NeverRaces - 0.75));
    if (place > 0.25) return std::lerp(promoted, relegated, (place - 0.25) / 0.5);
    return std::lerp(promoted * 1.6, promoted, place / 0.25);
}

Results ResultsOf(const PlayerNote& player, int season, double passed) {
    constexpr double LeastWon = 0.45;
    constexpr double MostWon = 0.6;
    constexpr double LeastPoints = 10;
    constexpr double MostPoints = 30;
    const double wins = FinalWins(player, season) * player.Strength;
    constexpr double Tiny = 1e-6;  // the season's last moment has all of them
    const auto soFar = static_cast<std::uint32_t>(wins * (player.HasFinished ? 1 : passed) + Tiny);
    if (soFar == 0) return {};
    const double chance = Chance(player.Number, season);
    return {.Played = static_cast<std::uint32_t>(soFar / std::lerp(LeastWon, MostWon, chance)),
            .Wins = soFar,
            .AveragePoints = static_cast<float>(std::lerp(LeastPoints, MostPoints, chance))};
}

// One after the other he rides the three sessions, each at his own time.
std::optional<double> WeekendPoints(const BoardNote& board, const PlayerNote& player, DateTime at) {
    constexpr int Sessions = 3;
    constexpr double Most = 80;
    constexpr double Steepness = 1.5;  // half of them have less than 30
    const int count = std::min(OnWeekendBoard, player.Players);
    const int seat = (player.Number + board.Weekend * OnWeekendBoard) % player.Players;
    if (seat >= count) return {};
    const double passed = static_cast<double>(at.Ticks() - board.Opens) /
                          std::max<double>(static_cast<double>(board.Closes - board.Opens), 1);
    const double late = Chance(player.Number, board.Weekend);
    // The first one on the first day: whoever rides early doesn't stand on the board alone.
    const int ridden =
        player.HasFinished && passed > 0
            ? Sessions
            : std::clamp(static_cast<int>(passed * Sessions + 1 - late), 0, Sessions);
    if (ridden == 0) return {};
    const double place = Place(seat, count, board.Weekend);
    return std::floor(Most * std::pow(1 - place, Steepness) * player.Strength * ridden / Sessions);
}

/// A board asks for all of them at once, and again and again.
template <class Note>
Note Read(const std::string& json) {
    constexpr std::size_t Most = 50'000;
    thread_local std::unordered_map<std::string, Note> known;
    if (const auto place = known.find(json); place != known.end()) return place->second;
    if (known.size() >= Most) known.clear();
    return known[json] = Engine::FromJson<Note>(json);
}

std::optional<double> ScoreByNotes(const std::string& board, const std::string& player,
                                   DateTime at) {
    return Score(Read<BoardNote>(board), Read<PlayerNote>(player), at);
}

std::string Value(const std::string& key, std::string json, const std::string& note, DateTime at) {
    using namespace GameStateSystem;
    if (key == Keys::GAME_STATE_SEASON) {
        const Results results = OfSeason(Read<PlayerNote>(note), at);
        CurrentSeasonData season;
        season.LastPlayedSeasonNumber = SeasonAt(at).Number;
        season.RacePlayed = results.Played;
        season.RaceVictories = results.Wins;
        season.TotalSeasonRacePointsEarned =
            static_cast<std::uint64_t>(static_cast<float>(results.Played) * results.AveragePoints);
        return Engine::ToJson(season);
    }
    if (key == Keys::GAME_STATE_STATS) {
        StatsData stats;
        try {
            stats = Engine::FromJson<StatsData>(json);
        } catch (const std::exception&) {
            return json;  // whoever reads it decides; his other records are sound
        }
        const Results results = OfAllSeasons(Read<PlayerNote>(note), at);
        stats.SprintsDuelPlayed += results.Played;
        stats.SprintsDuelWins += results.Wins;
        return Engine::ToJson(stats);
    }
    return json;
}

// Before the first call to the cloud, which may read them on any thread.
[[maybe_unused]] const bool areKnown = [] {
    Engine::Cloud::CrowdRules::Current() = {.Score = &ScoreByNotes, .Value = &Value};
    return true;
}();

}  // namespace

Results OfSeason(const PlayerNote& player, DateTime at) {
    const Season season = SeasonAt(at);
    return ResultsOf(player, season.Number, season.Passed);
}

Results OfAllSeasons(const PlayerNote& player, DateTime at) {
    const Season season = SeasonAt(at);
    Results all = ResultsOf(player, season.Number, season.Passed);
    const int first = std::min(player.Since, season.Number) - player.Seasons;
    for (int past = std::max(first, 0); past < season.Number; ++past) {
        const Results results = ResultsOf(player, past, 1);
        all.Played += results.Played;
        all.Wins += results.Wins;
    }
    return all;
}

std::optional<double> Score(const BoardNote& board, const PlayerNote& player, DateTime at) {
    if (board.Weekend > 0) return WeekendPoints(board, player, at);
    // A league that was added since they were made up would be empty: the highest ride there, too.
    const int league = std::min(board.League, player.Leagues - 1);
    const bool isThere = league < 0 || (league == player.League && player.Seat < player.Seats);
    if (!isThere) return {};
    const Results results = OfSeason(player, at);
    return League::LeagueLeaderboardHelper::PackScore(results.Wins, results.AveragePoints);
}

}  // namespace Orvane::Crowd::CrowdProgress
