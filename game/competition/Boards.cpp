#include "game/competition/Boards.h"

#include <fmt/format.h>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/cloud/local/LocalBackend.h"
#include "game/cards/TeamImageDatabase.h"
#include "game/competition/GrandPrixDatabase.h"
#include "game/competition/LeagueDatabase.h"
#include "game/competition/crowd/CrowdFactory.h"
#include "game/competition/crowd/CrowdNotes.h"
#include "game/core/constants/K.h"

namespace Orvane::Boards {

using Engine::Cloud::BoardRules;
using Engine::Cloud::LocalBackend;

namespace {

Engine::Task<> WriteRules() {
    constexpr int LeagueGroup = 100;
    const auto season = Engine::TimeSpan::FromDays(K::SEASON_DURATION_DAYS);
    const auto ofSeason = [&](std::string id, int groupSize, Crowd::BoardNote crowd = {}) {
        return BoardRules{.Id = std::move(id),
                          .GroupSize = groupSize,
                          .FirstReset = K::FIRST_SEASON_START_DATE,
                          .ResetPeriod = season,
                          .CrowdNote = Engine::ToJson(crowd)};
    };
    std::vector<BoardRules> boards = {ofSeason("GLOBAL", 0)};
    for (const auto& league : League::LeagueDatabase::GetInstance()->Items())
        for (const std::string half : {"", "_A", "_B"})  // players of early and of late series
            boards.push_back(
                ofSeason(league->LeaderboardKey + half, LeagueGroup, {.League = league->ID}));
    for (const std::shared_ptr<GrandPrixData>& weekend : GrandPrixDatabase::GetInstance()->Items())
        if (!weekend->LeaderboardKey.empty())
            boards.push_back({.Id = weekend->LeaderboardKey,
                              .CrowdNote = Engine::ToJson(
                                  Crowd::BoardNote{.Weekend = weekend->ID,
                                                   .Opens = weekend->StartTime.Ticks(),
                                                   .Closes = weekend->EndTime.Ticks()})});
    return LocalBackend::Current().WriteBoardRules(std::move(boards));
}

Engine::Task<> MakeCrowd() {
    if (co_await LocalBackend::Current().HasCrowd()) co_return;
    co_await TeamImageDatabase::InitializeAsync();  // their pictures
    auto players = Crowd::CrowdFactory::Make();
    Engine::Log::Info(fmt::format(
        "Nobody has made players up for this cloud yet: it gets {}, as opponents and for the "
        "boards.",
        players.size()));
    co_await LocalBackend::Current().WriteCrowd(std::move(players));
}

}  // namespace

Engine::Task<> SetUp() {
    co_await WriteRules();
    co_await MakeCrowd();
}

}  // namespace Orvane::Boards
