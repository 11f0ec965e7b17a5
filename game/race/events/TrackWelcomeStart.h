#pragma once

namespace Orvane::Race {

/// The screen that welcomes to the circuit may begin.
struct TrackWelcomeStart {};

}  // namespace Orvane::Race
