#pragma once

namespace Orvane {

/// The player is to be asked what he thinks of the game.
struct OnRateUsRequested {};

}  // namespace Orvane
