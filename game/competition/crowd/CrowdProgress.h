#pragma once

#include <optional>

#include "engine/base/DateTime.h"
#include "game/competition/crowd/CrowdNotes.h"

/// What made-up players reach, and when. It follows from who they are: the same question always has
/// the same answer, on any thread.
namespace Orvane::Crowd::CrowdProgress {

/// So many of each league stand on its board, and on that of each weekend.
constexpr int OnLeagueBoard = 60;
constexpr int OnWeekendBoard = 80;

struct Results {
    std::uint32_t Played = 0;
    std::uint32_t Wins = 0;
    float AveragePoints = 0;
};
/// Of the season that runs at that moment, so far.
Results OfSeason(const PlayerNote& player, Engine::DateTime at);
/// Duels of all his seasons up to that moment.
Results OfAllSeasons(const PlayerNote& player, Engine::DateTime at);

/// None when he isn't on that board.
std::optional<double> Score(const BoardNote& board, const PlayerNote& player, Engine::DateTime at);

}  // namespace Orvane::Crowd::CrowdProgress
