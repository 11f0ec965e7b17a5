/*
 * Looks up a weather's row and reads from it the wetness figures and the icon. A weather without a
 * row gives 0 or a null picture instead of an error.
 */
#include "game/race/weather/WeatherUtils.h"

#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/tables/circuits/Weathers.h"

namespace Orvane::Race::WeatherUtils {

namespace {

constexpr float SecondsPerMinute = 60;

}  // namespace

float GetTrackStartWetness(WeatherType weather) {
    const WeatherRow* const found = FindWeather(weather);
    // The row holds a pointer to a member of BalancingData, which picks the field to read.
    return found ? BalancingData::Get().*found->StartWetness : 0;
}

float WetnessDecayRatePerMinute(WeatherType weather) {
    const WeatherRow* const found = FindWeather(weather);
    // A table value of 1.2 becomes 0.02.
    return found ? BalancingData::Get().*found->WetnessDecayRate / SecondsPerMinute : 0;
}

Engine::Task<Engine::Share<Engine::Picture>> GetWeatherIcon(WeatherType weather) {
    const WeatherRow* const found = FindWeather(weather);
    if (!found) co_return nullptr;
    co_return co_await Service::ServiceLocator::Current()
        .Need<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Engine::Picture>(std::string(found->Picture));
}

}  // namespace Orvane::Race::WeatherUtils
