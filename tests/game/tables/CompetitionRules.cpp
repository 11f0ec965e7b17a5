/*
 * Checks the tables around racing: tracks, series, race weekends, leagues, seasons, tips and the
 * balance of risk. CheckTracks comes first and returns the known track IDs, which the checks of
 * series and weekends need to follow their references. Most tables are judged row by row against a
 * running value, such as the next ID, the trophies so far or the end of the last weekend, so the
 * order of rows matters. CheckAdvice feeds sample defeats to the shared state of TipContextSystem
 * and looks at the tip that comes out.
 */
#include <algorithm>
#include <set>

#include "engine/base/Files.h"
#include "game/core/constants/K.h"
#include "game/race/tips/TipContextSystem.h"
#include "game/race/tips/TipsData.h"
#include "game/race/track/CircuitData.h"
#include "game/tables/Tables.h"
#include "game/tables/circuits/TrackData.h"
#include "game/tables/competition/GrandPrixData.h"
#include "game/tables/competition/LeagueData.h"
#include "game/tables/competition/SeasonData.h"
#include "game/tables/competition/SerieData.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane {
namespace {

// Returns the IDs even of tracks that broke a rule, so that one bad track isn't reported again as
// unknown by the series that race it.
std::set<std::uint16_t> CheckTracks(Tables& tables) {
    std::set<std::uint16_t> ids;
    for (const TrackData& track : tables.Read<std::vector<TrackData>>("TRACKS")) {
        const auto check = [&](bool holds, std::string_view rule) {
            tables.Check(holds, "TRACKS", track.ID, rule);
        };
        check(ids.insert(track.ID).second, "its ID is taken");
        check(tables.HasText(track.NameKey), "its name has no text");
        check(track.LapCount > 0 && track.ReferenceTime > 0, "it can't be raced");

        const std::string_view key = track.EnvSceneAddressableKey;
        // The folder is what follows the first underscore: "Env_Lake" leads to
        // circuits/Lake/Circuit.json. Without an underscore, npos + 1 wraps to 0 and the whole key
        // is used.
        const auto circuit =
            tables.Content() / "circuits" / key.substr(key.find('_') + 1) / "Circuit.json";
        check(Engine::Files::Exists(circuit), "there is no such circuit");
        // The circuit can only be read if its file is there; a missing one has been reported
        // above.
        if (Engine::Files::Exists(circuit))
            check(track.LengthMeters == Vehicle::CircuitData::Read(circuit).RealLength,
                  "it is not as long as its circuit");

        check(track.WeatherDatas.Contains(WeatherType::SUNNY), "the sun never shines");
        // Temperatures may lie on the limits of the track, but a weight of 0 fails because such
        // weather would never be drawn.
        for (const auto& [type, weather] : track.WeatherDatas)
            check(weather.Weight > 0 && weather.StartTemp >= track.MinTemp &&
                      weather.StartTemp <= track.MaxTemp,
                  "a weather is outside of its temperatures or never comes");
        for (const auto& [stat, factor] : track.Stats) {
            using enum StatsSystem::StatsType;
            check(stat != BRAKING && stat != STABILITY && stat != TIRE_DEGRADATION,
                  "a factor above 1 would make this stat worse");
        }
    }
    return ids;
}

// Rows have to stand in the order of their IDs, because trophies, scores and costs are compared
// with the rows before.
void CheckSeries(Tables& tables, const std::set<std::uint16_t>& tracks) {
    const auto series = tables.Read<std::vector<SerieData>>("SERIES");
    std::uint32_t trophies = 0;
    for (std::size_t i = 0; i < series.size(); ++i) {
        const SerieData& serie = series[i];
        const auto check = [&](bool holds, std::string_view rule) {
            tables.Check(holds, "SERIES", serie.ID, rule);
        };
        check(serie.ID == i + 1, "the IDs have a gap");
        check(tables.HasText(serie.NameKey) && tables.HasText(serie.DescKey), "a text is missing");
        // The sum of MaxTrophy of the series before: the first needs 0, and if it holds 300 and
        // the second 400, the third must need 700.
        check(serie.TrophyToUnlock == trophies, "the series before don't hold its trophies");
        trophies += serie.MaxTrophy;
        check(serie.WinTrophy > 0 && serie.LoseTrophy < 0, "winning and losing don't differ");
        // One rate for each series up to its own, but no more than four: series 2 has two, series
        // 4 and series 9 both have four.
        check(serie.DropRates.size() == std::min<std::size_t>(serie.ID, 4),
              "packs draw from series that don't exist");
        check(serie.GradientColor.size() >= 2, "a gradient needs two colours");
        // all_of is true for an empty list, so that case is refused separately.
        check(!serie.TrackIDs.empty() &&
                  std::ranges::all_of(serie.TrackIDs, [&](auto id) { return tracks.contains(id); }),
              "there is no such circuit");
        // Exactly one, so a track that TrackIDs names twice fails too.
        for (const std::uint16_t id : serie.UnlockedTrackIDs)
            check(std::ranges::count(serie.TrackIDs, id) == 1, "it unlocks what it doesn't race");
        const Utils::Range& score = serie.RecommendedTeamScoreRange;
        check(score.Min < score.Max, "the range of scores is empty");
        // The first series has none before it to compare with.
        if (i == 0) continue;
        const SerieData& before = series[i - 1];
        check(score.Min == before.RecommendedTeamScoreRange.Max, "the scores leave a gap");
        // The entry has to cost more with each series, while the inflation may stay the same.
        check(serie.EntryCost > before.EntryCost && serie.CostInflation >= before.CostInflation,
              "it is cheaper than the series before");
    }
}

void CheckWeekends(Tables& tables, const std::set<std::uint16_t>& tracks) {
    std::set<std::uint16_t> ids;
    // The end of the weekend before. Rows must therefore stand in order of time, and a weekend may
    // not begin at the very moment the last one ends.
    Engine::DateTime last;
    for (const GrandPrixData& row : tables.Read<std::vector<GrandPrixData>>("GRAND_PRIX")) {
        const auto check = [&](bool holds, std::string_view rule) {
            tables.Check(holds, "GRAND_PRIX", row.ID, rule);
        };
        check(ids.insert(row.ID).second, "its ID is taken");
        check(tables.HasText(row.NameKey), "its name has no text");
        check(tracks.contains(row.TrackID), "there is no such circuit");
        using Engine::DateTimeKind::Utc;
        const auto start = Engine::DateTime::Parse(row.StartTimeStr, Utc);
        const auto end = Engine::DateTime::Parse(row.EndTimeStr, Utc);
        check(start && end && *start < *end, "it never takes place");
        // Both times are dereferenced below, so a row with an unreadable time ends here.
        if (!start || !end) continue;
        check(last < *start, "it begins before the one before has ended");
        last = *end;
        // Counts the days since the first season began and drops whole seasons. With seasons of 28
        // days, day 30 would be day 2 of the second season and pass, while day 35 would be day 7
        // and fail.
        const int day = (*start - K::FIRST_SEASON_START_DATE).Days() % K::SEASON_DURATION_DAYS;
        check(day < 7, "it is not in the first week of a season");
    }
}

void CheckLeaguesAndSeasons(Tables& tables) {
    // Leagues and seasons are numbered from 0, unlike the series, which begin at 1.
    std::size_t next = 0;
    for (const auto& league : tables.Read<std::vector<League::LeagueData>>("LEAGUES")) {
        tables.Check(league.ID == next++, "LEAGUES", league.ID, "the IDs have a gap");
        tables.Check(tables.HasText(league.NameKey), "LEAGUES", league.ID, "its name has no text");
        tables.Check(!league.LeaderboardKey.empty(), "LEAGUES", league.ID, "it has no board");
    }
    next = 0;
    for (const auto& season : tables.Read<std::vector<Season::SeasonData>>("SEASONS"))
        tables.Check(season.ID == next++, "SEASONS", season.ID, "the IDs have a gap");
    // After the loop, next is the number of rows.
    tables.Check(next == K::SPONSOR_COUNT, "SEASONS", next, "each sponsor needs a row");
}

// The key is made from the ID of the tip: tip 7 needs the text "Tips.7".
void CheckTips(Tables& tables) {
    for (const TipsData& row : tables.Read<std::vector<TipsData>>("TIPS"))
        for (const TipEntry& tip : row.Tips)
            tables.Check(tables.HasText(fmt::format("Tips.{}", tip.ID)), "TIPS", row.ID,
                         "a tip has no text");
}

// As trials have measured them, whose riders lost by nothing else.
void CheckAdvice(Tables& tables) {
    struct Defeat {
        std::string_view Cause;
        float Stamina;  // left, in percent
        float Tyres;
        float Attacks;  // for each of the rival's
        int Tip;
        // Used by each defeat that gives no gap of its own; only the close one does.
        float Gap = 2;  // in percent of the time
    };
    // The number after the attacks is the ID of the tip that has to come first.
    constexpr Defeat Defeats[] = {{"no orders", 100, 0, 0, 4},
                                  {"the wrong tyres", 25, 0, 8, 3},
                                  {"the wrong tyres, though closely", 10, 0, 0, 3, 0.5f},
                                  {"no attacks", 15, 25, 0, 5},
                                  {"better rivals", 30, 25, 8, 10}};
    for (const TipsData& row : tables.Read<std::vector<TipsData>>("TIPS")) {
        for (const Defeat& defeat : Defeats) {
            // The context keeps its values between calls, so each defeat starts from a clean one
            // and not from what the last left behind.
            TipContextSystem::Reset();
            TipContextSystem::SetGapPercent(defeat.Gap);
            TipContextSystem::SetStaminaPercent(defeat.Stamina);
            TipContextSystem::SetTyreRemainingPercent(defeat.Tyres);
            TipContextSystem::SetAttackRatio(defeat.Attacks, 1);
            // Only the first match counts, so a fitting tip fails if another stands before it.
            const auto tips = row.GetMatchingTips(TipResult::LOSE);
            tables.Check(!tips.empty() && tips.front().ID == defeat.Tip, "TIPS", row.ID,
                         fmt::format("who lost by {} is told something else", defeat.Cause));
        }
    }
}

// Who falls in a timed qualifying stands last, so only attacks may lead to it.
void CheckRisk(Tables& tables) {
    constexpr float Fall = 100;  // points of the gauge
    const auto balancing = tables.Read<BalancingData>("BALANCING");
    // The worst moment there can be: each penalty at its highest at once.
    const float most = balancing.tirePenalityMax + balancing.gForcePenaltyMax +
                       balancing.proximityPenaltyMax + balancing.bikeSpeedPenaltyMax;
    // A sum of 80 with a factor of 1.2 for pushing gives 96 and holds, and with 1.5 for attacking
    // gives 120 and lets riders fall. Exactly 100 fails both checks.
    tables.Check(most * balancing.pushHighDurabilitySpeedMultiplier < Fall, "BALANCING", "push",
                 "riders fall who only push");
    tables.Check(most * balancing.attackLowDurabilitySpeedMultiplier > Fall, "BALANCING", "attack",
                 "nobody ever falls");
}

}  // namespace

// The series and weekends can't be checked before the tracks are known.
void CheckCompetition(Tables& tables) {
    const std::set<std::uint16_t> tracks = CheckTracks(tables);
    CheckSeries(tables, tracks);
    CheckWeekends(tables, tracks);
    CheckLeaguesAndSeasons(tables);
    CheckTips(tables);
    CheckAdvice(tables);
    CheckRisk(tables);
}

}  // namespace Orvane
