#pragma once

#include <functional>

namespace Orvane::OneGame {

/// For what can't stand in a `ForOneGame`: `empty` is called whenever a game ends.
void AtItsEnd(std::function<void()> empty);
/// At every boot, so that nothing outlives the services that it came from, and when the process or
/// a test ends.
void End();

}  // namespace Orvane::OneGame
