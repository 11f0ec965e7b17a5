// Steps by which a script fills the boards and ends a season.

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/cloud/local/LocalBackend.h"
#include "engine/scene/Script.h"
#include "game/competition/crowd/CrowdFactory.h"
#include "game/competition/seasons/SeasonRewards.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/Edit.h"
#include "game/records/competition/LeagueLeaderboardHelper.h"
#include "game/tables/competition/SeasonUtils.h"

namespace Orvane {
namespace {

using Engine::Script;
using Engine::Task;
using Engine::Cloud::LocalBackend;

// No coroutine: the words are read at the call, and a missing or unreadable number throws there,
// before anything is written. HasFinished gives the players their full results at once, however
// little of the season has passed.
Task<> FillCloud(Script::Words words) {
    return LocalBackend::Current().WriteCrowd(
        Crowd::CrowdFactory::Make({.Players = std::stoi(words.at(0)),
                                   .Strength = std::stof(words.at(1)),
                                   .HasFinished = true}),
        true);
}

Task<> EndSeason(Script::Words words) {
    constexpr int FirstRank = 1;
    // In season 0 the record below would get -1 as its last season.
    const int season = Season::SeasonUtils::GetSeasonNumber();
    if (season == 0) throw Engine::Error("before the first season there is none to end");
    // Ranks count from 1, places from 0: rank 1 becomes place 0. If this throws, the player's
    // record stays as it was.
    co_await LocalBackend::Current().PlaceOnLastBoard(
        League::LeagueLeaderboardHelper::GetLeaderboardKey(), std::stoi(words.at(0)) - FirstRank);
    // In season 14 this stores 13, as if the player hadn't raced since the season that ended.
    Edit<CurrentSeasonData>()->LastPlayedSeasonNumber = season - 1;
}

Task<> PrintBoard(Script::Words) {
    co_await League::LeagueLeaderboardHelper::PrintBucketData();
    const std::int32_t score = co_await League::LeagueLeaderboardHelper::GetPlayerScore();
    // The board holds wins and average points packed into one number.
    const auto [wins, points] = League::LeagueLeaderboardHelper::UnpackScore(score);
    Engine::Log::Info(
        fmt::format("The player has {} wins and {:.2f} points a race.", wins, points));
}

Task<> ClaimSeasons(Script::Words) {
    // Ends only because each claim leaves one season fewer to find.
    while (Season::FindClaimableSeason())
        Season::ClaimSeasonRewards();
    co_return;
}

// Only the initialisation matters, as it registers the steps. They are added in order, and a false
// from one would keep the later ones out.
[[maybe_unused]] const bool areAdded =
    Script::AddStep("fill-cloud",
                    "fill-cloud PLAYERS STRENGTH (anew, with final scores of so many times the "
                    "usual)",
                    &FillCloud) &&
    Script::AddStep(
        "end-season",
        "end-season RANK (from 1; the player had it when the last season ended, and the "
        "menu hears of it now)",
        &EndSeason) &&
    Script::AddStep("print-board", "print-board (the player's league, into the log)",
                    &PrintBoard) &&
    Script::AddStep("claim-seasons", "claim-seasons (if any is still to be paid)", &ClaimSeasons);

}  // namespace
}  // namespace Orvane
