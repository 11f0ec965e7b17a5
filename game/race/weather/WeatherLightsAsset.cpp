/*
 * Merges the general looks with a circuit's own into one map by weather.
 */
#include "game/race/weather/WeatherLightsAsset.h"

#include "engine/assets/RegisterData.h"

namespace Orvane::Race {

REGISTER_DATA(WeatherLightsAsset);

Engine::OrderedMap<WeatherType, WeatherLight> WeatherLightsAsset::GetWeatherLightsDict(
    const WeatherLightsAsset* own) const {
    Engine::OrderedMap<WeatherType, WeatherLight> lights;
    // The order decides who wins: own comes last and replaces. Null is skipped.
    for (const WeatherLightsAsset* const asset : {this, own})
        if (asset)
            for (const WeatherLight& light : asset->WeatherLights)
                lights.Set(light.WeatherType, light);
    return lights;
}

}  // namespace Orvane::Race
