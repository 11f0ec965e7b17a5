#include "game/competition/Boards.h"

#include "engine/cloud/local/LocalBackend.h"
#include "game/competition/GrandPrixDatabase.h"
#include "game/competition/LeagueDatabase.h"
#include "game/core/constants/K.h"

namespace Orvane::Boards {

using Engine::Cloud::BoardRules;

Engine::Task<> WriteRules() {
    constexpr int LeagueGroup = 100;
    const auto season = Engine::TimeSpan::FromDays(K::SEASON_DURATION_DAYS);
    const auto ofSeason = [&](std::string id, int groupSize) {
        return BoardRules{.Id = std::move(id),
                          .GroupSize = groupSize,
                          .FirstReset = K::FIRST_SEASON_START_DATE,
                          .ResetPeriod = season};
    };
    std::vector<BoardRules> boards = {ofSeason("GLOBAL", 0)};
    for (const auto& league : League::LeagueDatabase::GetInstance()->Items())
        for (const std::string half : {"", "_A", "_B"})  // players of early and of late series
            boards.push_back(ofSeason(league->LeaderboardKey + half, LeagueGroup));
    for (const std::shared_ptr<GrandPrixData>& weekend : GrandPrixDatabase::GetInstance()->Items())
        if (!weekend->LeaderboardKey.empty()) boards.push_back({.Id = weekend->LeaderboardKey});
    return Engine::Cloud::LocalBackend::Current().WriteBoardRules(std::move(boards));
}

}  // namespace Orvane::Boards
