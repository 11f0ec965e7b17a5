#pragma once

namespace Orvane::Race::UI {

/// The order of the race is shown anew. Whatever else tells a rider's place does so now, and only
/// now: no two places on the screen contradict each other.
struct PlacesShownEvent {};

}  // namespace Orvane::Race::UI
