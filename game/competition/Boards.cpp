/*
 * Writes the rules of the boards to the made-up world and, if that has no players yet, fills it
 * with a crowd. SetUp finishes the rules first and then turns to the crowd. Making players needs
 * the game's tables, which a restart takes away, so the work looks for a restart between its waits
 * and stops early if there was one.
 */
#include "game/competition/Boards.h"

#include <fmt/format.h>

#include <functional>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/cloud/Backend.h"
#include "game/competition/crowd/CrowdFactory.h"
#include "game/competition/crowd/CrowdNotes.h"
#include "game/core/constants/K.h"
#include "game/core/online/IRemoteDataService.h"
#include "game/core/service/Reboot.h"
#include "game/core/service/ServiceLocator.h"
#include "game/tables/cards/TeamImageDatabase.h"
#include "game/tables/competition/GrandPrixDatabase.h"
#include "game/tables/competition/LeagueDatabase.h"

namespace Orvane::Boards {

using Engine::Cloud::BoardRules;
using Engine::Cloud::IMadeUpWorld;

namespace {

// The reference holds because SetUp keeps its Share while it waits for this task.
Engine::Task<> WriteRules(IMadeUpWorld& world) {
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
    // A league whose key is "X" gets three boards, X, X_A and X_B, with the season's reset and the
    // same crowd note.
    for (const auto& league : League::LeagueDatabase::GetInstance()->Items())
        for (const std::string half : {"", "_A", "_B"})  // players of early and of late series
            boards.push_back(
                ofSeason(league->LeaderboardKey + half, LeagueGroup, {.League = league->ID}));
    // A weekend without a key gets no board. For the others no reset is set here; their note
    // carries the opening and closing times in ticks.
    for (const std::shared_ptr<GrandPrixData>& weekend : GrandPrixDatabase::GetInstance()->Items())
        if (!weekend->LeaderboardKey.empty())
            boards.push_back({.Id = weekend->LeaderboardKey,
                              .CrowdNote = Engine::ToJson(
                                  Crowd::BoardNote{.Weekend = weekend->ID,
                                                   .Opens = weekend->StartTime.Ticks(),
                                                   .Closes = weekend->EndTime.Ticks()})});
    return world.WriteBoardRules(std::move(boards));
}

Engine::Share<IRemoteDataService> TablesOfThisGame() {
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    return services.Has<IRemoteDataService>() ? services.Get<IRemoteDataService>() : nullptr;
}

// The parameters are taken by value so that the coroutine has its own copies across the waits.
Engine::Task<> MakeCrowd(Engine::Share<IMadeUpWorld> world, const std::function<bool()> isOver) {
    if (co_await world->HasCrowd() || isOver()) co_return;
    co_await TeamImageDatabase::InitializeAsync();  // their pictures
    // Asked again because the game may have restarted during the wait. From here to WriteCrowd
    // nothing waits, so Make reads its tables in one go.
    if (isOver()) co_return;
    auto players = Crowd::CrowdFactory::Make();
    Engine::Log::Info(fmt::format(
        "Nobody has made players up for this cloud yet: it gets {}, as opponents and for the "
        "boards.",
        players.size()));
    co_await world->WriteCrowd(std::move(players));
}

}  // namespace

Engine::Task<> SetUp() {
    const Engine::Share<IMadeUpWorld> world = Engine::Cloud::Backend::Current().MadeUpWorld;
    if (!world) co_return;
    // After a restart of the game its tables are gone. The next start then makes the players.
    const auto isOver = [tables = TablesOfThisGame()] {
        // Another service, or none, in place of the one captured at the start means that this run
        // of the game is over.
        return Service::IsRebooting() || TablesOfThisGame() != tables;
    };
    co_await WriteRules(*world);
    if (!isOver()) co_await MakeCrowd(world, isOver);
}

}  // namespace Orvane::Boards
