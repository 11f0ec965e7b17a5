#include "game/race/weather/WeatherUtils.h"

#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/constants/Keys.h"
#include "game/core/service/ServiceLocator.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane::Race::WeatherUtils {

namespace {

constexpr float SecondsPerMinute = 60;

struct Weather {
    float WeatherBalancing::* StartWetness;
    float WeatherBalancing::* WetnessDecayRate;
    std::string_view Icon;
};

// By type.
constexpr Weather Weathers[] = {
    {&BalancingData::sunnyStartWetness, &BalancingData::sunnyWetnessDecayRate,
     Keys::WEATHER_ICON_SUNNY},
    {&BalancingData::cloudyStartWetness, &BalancingData::cloudyWetnessDecayRate,
     Keys::WEATHER_ICON_CLOUDY},
    {&BalancingData::lightRainStartWetness, &BalancingData::lightRainWetnessDecayRate,
     Keys::WEATHER_ICON_LIGHT_RAIN},
    {&BalancingData::heavyRainStartWetness, &BalancingData::heavyRainWetnessDecayRate,
     Keys::WEATHER_ICON_HEAVY_RAIN},
};

/// None for a number that is no weather.
const Weather* Find(WeatherType type) {
    const auto index = static_cast<std::size_t>(type);
    return index < std::size(Weathers) ? &Weathers[index] : nullptr;
}

}  // namespace

float GetTrackStartWetness(WeatherType weather) {
    const Weather* const found = Find(weather);
    return found ? BalancingData::Get().*found->StartWetness : 0;
}

float WetnessDecayRatePerMinute(WeatherType weather) {
    const Weather* const found = Find(weather);
    return found ? BalancingData::Get().*found->WetnessDecayRate / SecondsPerMinute : 0;
}

Engine::Task<Engine::Share<Engine::Picture>> GetWeatherIcon(WeatherType weather) {
    const Weather* const found = Find(weather);
    if (!found) co_return nullptr;
    co_return co_await Service::ServiceLocator::Current()
        .Need<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Engine::Picture>(std::string(found->Icon));
}

}  // namespace Orvane::Race::WeatherUtils
