#pragma once

#include <string>

// Events for the analytics that tell how far the player has come. Nothing happens while nobody
// listens.
namespace Orvane::GameStateSystem {

/// What he did with a card of this level.
void ReportCard(const std::string& eventName, std::uint32_t level);
/// With his team's score, series, wins and duels.
void ReportProgress(const std::string& eventName);

}  // namespace Orvane::GameStateSystem
