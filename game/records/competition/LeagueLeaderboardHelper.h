#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "engine/base/Task.h"
#include "engine/cloud/ILeaderboards.h"
#include "game/records/competition/PreviousLeagueData.h"
#include "game/tables/competition/LeagueLeaderboardTier.h"

namespace Orvane::GameStateSystem {
class PlayerData;
}

/// The player's standing among the players of his league. Without the cloud there is none, and
/// nothing is sent.
namespace Orvane::League::LeagueLeaderboardHelper {

/// His board.
std::string GetLeaderboardKey();

/// Goes with a score: how boards show who made it.
std::string MetadataOf(const GameStateSystem::PlayerData& player);

/// Wins count first, then the average of race points.
double PackScore(std::uint32_t wins, float avgPoints);
struct Score {
    std::uint32_t Wins = 0;
    float AvgPoints = 0;
};
Score UnpackScore(double score);

/// Submits what he has reached this season, or begins with nothing.
Engine::Task<> AddPlayerScore(bool resetScore = false);
/// With a first score he takes part, also before his first race.
Engine::Task<> AddDefaultPlayerScoreIfNeeded();
/// Submits again when his board has fewer points than he has, or an older name. A submission that
/// once failed would otherwise be lost.
Engine::Task<> CatchUp();

Engine::Task<LeagueLeaderboardTier> GetPlayerTier();
/// What his board has of him, packed.
Engine::Task<std::int32_t> GetPlayerScore();
/// His group, best first; empty when it can't be had.
Engine::Task<std::vector<Engine::Cloud::BoardEntry>> GetBucketData();
/// The same into the log, for testers.
Engine::Task<> PrintBucketData();
/// Negative when it is past.
Engine::Task<Engine::TimeSpan> GetTimeForNextResetAsync();

/// Once a season has ended: moves the player to his next league. None when he took no part.
Engine::Task<std::optional<PreviousLeagueData>> UpdateLeagueDataAfterReset();

}  // namespace Orvane::League::LeagueLeaderboardHelper
