#pragma once

#include <vector>

#include "engine/assets/DataAsset.h"
#include "engine/base/OrderedMap.h"
#include "game/race/weather/WeatherLight.h"

namespace Orvane::Race {

/// The looks of all weathers.
class WeatherLightsAsset : public Engine::DataAsset {
public:
    std::vector<WeatherLight> WeatherLights;

    /// Of two for one weather the later counts, and before all of them a circuit's own.
    Engine::OrderedMap<WeatherType, WeatherLight> GetWeatherLightsDict(
        const WeatherLightsAsset* own = nullptr) const;

private:
    BOOST_DESCRIBE_CLASS(WeatherLightsAsset, (DataAsset), (WeatherLights), (), ())
};

}  // namespace Orvane::Race
