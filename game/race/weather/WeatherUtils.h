#pragma once

#include "engine/assets/Picture.h"
#include "engine/base/Task.h"
#include "game/terms/WeatherType.h"

/// What each weather does to a track, and its icon.
namespace Orvane::Race::WeatherUtils {

/// From 0, dry, to 1.
float GetTrackStartWetness(WeatherType weather);
/// As it stands in the table, but for each second: below 0 the track gets wetter.
float WetnessDecayRatePerMinute(WeatherType weather);
Engine::Task<Engine::Share<Engine::Picture>> GetWeatherIcon(WeatherType weather);

}  // namespace Orvane::Race::WeatherUtils
