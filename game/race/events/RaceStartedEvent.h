#pragma once

namespace Orvane::Race {

/// The riders stand on the grid, and the lights go on.
struct RaceStartedEvent {};

}  // namespace Orvane::Race
