/*
 * Makes up players together with their game records. SpreadTrophies first settles how many
 * trophies each has, in rising order; Make then walks through that list and derives league,
 * series, duel results and line-up from the trophies and the player's number. The random parts
 * come from a generator with a fixed seed, so the order in which it is asked is part of the
 * result: an extra draw changes the players after it.
 */
#include "game/competition/crowd/CrowdFactory.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/DateText.h"
#include "engine/base/Json.h"
#include "game/competition/crowd/CrowdLineUps.h"
#include "game/competition/crowd/CrowdNames.h"
#include "game/competition/crowd/CrowdNotes.h"
#include "game/competition/crowd/CrowdProgress.h"
#include "game/competition/matchmaking/MatchSearch.h"
#include "game/core/constants/K.h"
#include "game/records/AllTeamsData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/Keys.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/PlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/SeriesPlayerDataFactory.h"
#include "game/records/StatsData.h"
#include "game/records/competition/LeagueLeaderboardHelper.h"
#include "game/saving/StoredRecord.h"
#include "game/tables/competition/LeagueDatabase.h"
#include "game/tables/competition/SeasonUtils.h"
#include "game/tables/competition/SerieDatabase.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane::Crowd::CrowdFactory {

using namespace Engine;
using GameStateSystem::GameState;

namespace {

int AllTrophies() {
    int all = 0;
    for (const SerieDatabase::Row& serie : SerieDatabase::GetInstance()->Items())
        all += static_cast<int>(serie->MaxTrophy);
    return all;
}

const SerieData& SerieAt(int trophies) {
    const auto& series = SerieDatabase::GetInstance()->Items();
    // Takes the last row whose threshold is reached, so the rows have to be sorted by
    // TrophyToUnlock. Below every threshold the first row holds; the table mustn't be empty.
    const SerieData* reached = series.front().get();
    for (const SerieDatabase::Row& serie : series)
        if (trophies >= static_cast<int>(serie->TrophyToUnlock)) reached = serie.get();
    return *reached;
}

Share<GameStateSystem::PlayerData> Profile(const CrowdNames::Identity& who, Random& random) {
    constexpr int LongestPast = 300;  // days before the first season
    const auto player = MakeShare<GameStateSystem::PlayerData>();
    player->Name = who.Name;
    player->Country = who.Country;
    player->DaysStreak = random.Integer(1, 20);
    player->JoinedDate = DateText(
        K::FIRST_SEASON_START_DATE - TimeSpan::FromDays(random.Integer(1, LongestPast)), "o");
    return player;
}

/// What his trophies have taken him before the first season.
Share<GameStateSystem::StatsData> Stats(int trophies, const SerieData& serie) {
    const auto stats = MakeShare<GameStateSystem::StatsData>();
    // One win and one loss are reckoned as half a win's trophies; the floor of 1 avoids a division
    // by zero. Wins are rounded up: 100 trophies at 30 a win make 15 for each pair, so 7 wins in
    // 14 duels.
    const int fromTwoDuels = std::max<int>(serie.WinTrophy / 2, 1);
    const int wins = (trophies + fromTwoDuels - 1) / fromTwoDuels;
    stats->SprintsDuelWins = static_cast<std::uint32_t>(wins);
    stats->SprintsDuelPlayed = static_cast<std::uint32_t>(wins * 2);
    return stats;
}

/// Some have had better luck with their cards than others.
int ScoreOf(const SerieData& serie, int trophies, Random& random) {
    constexpr float Luck = 0.12f;
    const Matchmaking::MatchSearch search(serie, trophies, 0, BalancingData::Get());
    // A searched score of 1000 becomes something from 880 to 1120, cut to a whole number.
    return static_cast<int>(search.TeamScore * random.Float(1 - Luck, 1 + Luck));
}

std::string MakeID(Random& random) {
    constexpr int Bytes = 14;  // as real players have them
    std::string id;
    // Two digits for each byte, so 10 becomes "0a" and the ID has 28 characters.
    for (int i = 0; i < Bytes; ++i)
        id += fmt::format("{:02x}", random.Integer(0, 256));
    return id;
}

Cloud::IPlayerData::Values PublicRecords(const GameState& state, const std::string& id) {
    Cloud::IPlayerData::Values values;
    for (const GameStateSystem::StoredRecord& record : GameStateSystem::StoredRecord::All())
        if (record.IsPublic()) values.Set(std::string(record.Key), record.Value(state).ToJson());
    // By itself this is the one who plays here.
    values.Set(std::string(Keys::GAME_STATE_ID), ToJson(id));
    return values;
}

}  // namespace

std::vector<int> SpreadTrophies(int players) {
    const int all = AllTrophies();
    // The smaller the window in which a match is looked for, the closer they stand.
    std::vector<double> density(static_cast<std::size_t>(all) + 1);
    // Each trophy count gives its search window, clipped to the range, a weight of 1 / width.
    // Where windows overlap the greatest weight stays: a window of 20 gives 0.05, one of 10 gives
    // 0.1.
    for (int trophies = 0; trophies <= all; ++trophies) {
        const Matchmaking::MatchSearch search(SerieAt(trophies), trophies, 0, BalancingData::Get());
        const int first = std::clamp(search.Close.Min, 0, all);
        // Taking first as the lower bound keeps the width at 1 or more, even if the window lies
        // outside the range.
        const int last = std::clamp(search.Close.Max, first, all);
        for (int i = first; i <= last; ++i)
            density[static_cast<std::size_t>(i)] =
                std::max(density[static_cast<std::size_t>(i)], 1.0 / (last - first + 1));
    }
    double sum = 0;
    for (const double here : density)
        sum += here;

    std::vector<int> trophies;
    double passed = 0;
    for (int i = 0; i <= all; ++i) {
        // Counted from 0, player k of n stands where the running share reaches (k + 0.5) / n. Four
        // players on an even density from 0 to 99 get 12, 37, 62 and 87. The inner loop lets
        // several share one count.
        passed += density[static_cast<std::size_t>(i)];
        while (std::ssize(trophies) < players &&
               (static_cast<double>(trophies.size()) + 0.5) / players <= passed / sum)
            trophies.push_back(i);
    }
    trophies.resize(static_cast<std::size_t>(players), all);
    return trophies;
}

std::vector<Cloud::CrowdPlayer> Make(const Options& options) {
    constexpr int Seed = 20260629;
    constexpr int TrophiesOfASeason = 300;  // who has few hasn't been there for long
    constexpr int SeatStep = 37;  // a league's board shows players with few and with many trophies
    Random random(Seed);
    CrowdNames names(random);
    CrowdLineUps lineUps(random);
    // League IDs count from 0 here, so there is one more league than the highest ID.
    const int leagues =
        std::max<int>(League::LeagueDatabase::GetInstance()->GetMaxLeagueID(), 0) + 1;
    // At least 1, as it is a divisor below.
    const int inLeague = std::max(options.Players / leagues, 1);

    std::vector<Cloud::CrowdPlayer> players;
    for (const int trophies : SpreadTrophies(options.Players)) {
        const int number = static_cast<int>(players.size());
        // With 600 players and 7 leagues, 85 go in each. Player 599 would come to league 7 and is
        // kept in the last one, 6, like the others left over.
        const int league = std::min(number / inLeague, leagues - 1);
        const SerieData& serie = SerieAt(trophies);
        const std::string id = MakeID(random);

        GameState state;
        const Share<GameStateSystem::PlayerData> profile = Profile(names.Draw(), random);
        state.Player = profile;
        state.Stats = Stats(trophies, serie);
        state.SeriesPlayerData =
            GameStateSystem::SeriesPlayerDataFactory::CreateSeriesWith(trophies);
        state.SeasonData = MakeShare<GameStateSystem::CurrentSeasonData>();
        const auto standing = MakeShare<GameStateSystem::LeagueGameStateData>();
        standing->CurrentPlayerLeagueID = static_cast<std::uint16_t>(league);
        state.LeagueGameStateData = standing;
        const auto teams = MakeShare<Teams::AllTeamsData>();
        teams->teamConfigs = {lineUps.Draw(serie, ScoreOf(serie, trophies, random))};
        state.AllTeamsData = teams;
        // The profile is the object that state.Player holds, so this still reaches the records
        // written below. It has to follow the line-up, which names the bike.
        profile->TeamImageID = teams->teamConfigs.front().bike_ID;  // its shield

        // Seats go round the league in steps of 37: with 85 in a league, the players at 0, 1, 2
        // and 3 sit at 0, 37, 74 and 26. The first 85 get different seats, which holds for any
        // size that isn't a multiple of 37. Seasons is rounded down, so 750 trophies make 2.
        const PlayerNote note{
            .Number = number,
            .Players = options.Players,
            .League = league,
            .Leagues = leagues,
            .Seat = (number - league * inLeague) * SeatStep % inLeague,
            .Seats = std::min(inLeague, CrowdProgress::OnLeagueBoard),
            .Since = Season::SeasonUtils::GetSeasonNumber(),
            .Seasons = trophies / TrophiesOfASeason,
            .Strength = options.Strength,
            .HasFinished = options.HasFinished,
        };
        players.push_back({.PlayerId = id,
                           .Note = ToJson(note),
                           .Metadata = League::LeagueLeaderboardHelper::MetadataOf(*state.Player),
                           .Public = PublicRecords(state, id)});
    }
    return players;
}

}  // namespace Orvane::Crowd::CrowdFactory
