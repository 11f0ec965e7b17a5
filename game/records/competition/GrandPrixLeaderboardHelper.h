#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Task.h"
#include "engine/cloud/ILeaderboards.h"
#include "game/tables/competition/GrandPrixData.h"

/// The player's points on the board of a weekend: the best of its three parts together. Without the
/// cloud there is no board, and nothing is sent.
namespace Orvane::GrandPrixLeaderboardHelper {

/// What fails is logged; the next visit of the board catches up.
Engine::Task<> AddPlayerScore(std::shared_ptr<GrandPrixData> grandPrix);
/// Submits when the player isn't there yet, or with fewer points or another name than he has.
Engine::Task<> AddPlayerScoreIfNeeded(std::shared_ptr<GrandPrixData> grandPrix);
/// The player's own, from 0, once the board knows all his points; none when he isn't there.
Engine::Task<std::optional<int>> GetPlayerRank(std::shared_ptr<GrandPrixData> grandPrix);
/// The best hundred; empty when they can't be had.
Engine::Task<std::vector<Engine::Cloud::BoardEntry>> GetBucketData(
    std::shared_ptr<GrandPrixData> grandPrix);

}  // namespace Orvane::GrandPrixLeaderboardHelper
