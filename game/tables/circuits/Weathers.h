#pragma once

#include <string_view>

#include "game/tables/economy/BalancingData.h"
#include "game/terms/WeatherType.h"

namespace Orvane {

/// What belongs to a weather. How it looks stands in "race/WeatherLights", and how often it comes
/// with each circuit.
struct WeatherRow {
    WeatherType Type;
    bool IsWet = false;
    std::string_view NameKey;
    std::string_view Picture;  // its address
    // Of the track, from 0 to 1, and how much of it dries in a minute.
    float WeatherBalancing::* StartWetness;
    float WeatherBalancing::* WetnessDecayRate;
};

/// None for a number that is no weather.
const WeatherRow* FindWeather(WeatherType type);

/// Only rain tyres grip then.
bool IsWet(WeatherType weather);

}  // namespace Orvane

namespace Keys {

std::string_view GetWeatherTypeKey(Orvane::WeatherType type);

}  // namespace Keys
