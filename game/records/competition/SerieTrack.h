#pragma once

#include <memory>

#include "game/terms/WeatherType.h"

namespace Orvane {

struct SerieData;
struct TrackData;

/// Where the player's next duel of a series is ridden; none for a series without circuits.
std::shared_ptr<TrackData> GetTrack(const SerieData& serie);
/// What the weather will be there. The first series has only sun, the second no rain.
WeatherType DrawWeather(const SerieData& serie, const TrackData& track);

}  // namespace Orvane
