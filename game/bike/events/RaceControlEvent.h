#pragma once

namespace Orvane::Race {

/// The start is over: the riders ride by themselves, and the player may tell them how.
struct RaceControlEvent {};

}  // namespace Orvane::Race
