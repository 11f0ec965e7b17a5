#pragma once

#include <memory>

namespace Orvane {

struct SerieData;
struct TrackData;

/// Where the player's next duel of a series is ridden; none for a series without circuits.
std::shared_ptr<TrackData> GetTrack(const SerieData& serie);

}  // namespace Orvane
