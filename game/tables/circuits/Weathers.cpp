/*
 * Holds what belongs to each weather and looks it up by type. FindWeather() hands out the whole
 * row, while IsWet() and GetWeatherTypeKey() each take one part of it and have an answer of their
 * own for a type without a row. Wetness stands in the rows as pointers to members, so a caller
 * needs a WeatherBalancing object to get the numbers.
 */
#include "game/tables/circuits/Weathers.h"

#include "game/tables/Keys.h"

#include "engine/base/EnumRows.h"

namespace Orvane {
namespace {

constexpr Engine::EnumRows Weathers(std::to_array<WeatherRow>({
    {.Type = WeatherType::SUNNY,
     .NameKey = "Weather.Sunny",
     .Picture = Keys::WEATHER_ICON_SUNNY,
     .StartWetness = &WeatherBalancing::sunnyStartWetness,
     .WetnessDecayRate = &WeatherBalancing::sunnyWetnessDecayRate},
    {.Type = WeatherType::CLOUDY,
     .NameKey = "Weather.Cloudy",
     .Picture = Keys::WEATHER_ICON_CLOUDY,
     .StartWetness = &WeatherBalancing::cloudyStartWetness,
     .WetnessDecayRate = &WeatherBalancing::cloudyWetnessDecayRate},
    {.Type = WeatherType::LIGHT_RAIN,
     .IsWet = true,
     .NameKey = "Weather.LightRain",
     .Picture = Keys::WEATHER_ICON_LIGHT_RAIN,
     .StartWetness = &WeatherBalancing::lightRainStartWetness,
     .WetnessDecayRate = &WeatherBalancing::lightRainWetnessDecayRate},
    {.Type = WeatherType::HEAVY_RAIN,
     .IsWet = true,
     .NameKey = "Weather.HeavyRain",
     .Picture = Keys::WEATHER_ICON_HEAVY_RAIN,
     .StartWetness = &WeatherBalancing::heavyRainStartWetness,
     .WetnessDecayRate = &WeatherBalancing::heavyRainWetnessDecayRate},
}));

}  // namespace

const WeatherRow* FindWeather(WeatherType type) {
    return Weathers.Find(type);
}

bool IsWet(WeatherType weather) {
    const WeatherRow* const row = Weathers.Find(weather);
    // An unknown weather counts as dry, so TrackData::GetClearWeather() would not filter it out.
    return row && row->IsWet;
}

}  // namespace Orvane

std::string_view Keys::GetWeatherTypeKey(Orvane::WeatherType type) {
    // Goes through FindWeather(), as the table itself is hidden in this file.
    const Orvane::WeatherRow* const row = Orvane::FindWeather(type);
    return row ? row->NameKey : "Weather.Unknown";
}
