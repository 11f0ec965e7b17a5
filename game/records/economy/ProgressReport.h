#pragma once

#include <string>

#include "game/core/online/IAnalyticsService.h"

// Events for the analytics that tell how far the player has come. Nothing happens while nobody
// listens.
namespace Orvane::GameStateSystem {

/// With a series, a duel's own or else his most advanced one, and with his league.
void ReportWithSerie(const std::string& eventName, std::uint16_t serie,
                     IAnalyticsService::Parameters parameters = {});
/// What he did with a card of this level.
void ReportCard(const std::string& eventName, std::uint32_t level);
/// With his team's score, series, wins and duels.
void ReportProgress(const std::string& eventName);

}  // namespace Orvane::GameStateSystem
