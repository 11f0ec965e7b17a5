/*
 * Shows a weather as icon and word, and a temperature in whole degrees, each where the component
 * has a place for it.
 */
#include "game/competition/track/TrackWeatherInfoDisplayer.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/scene/Register.h"
#include "game/race/weather/WeatherUtils.h"
#include "game/tables/circuits/Weathers.h"

namespace Orvane {

REGISTER_COMPONENT(TrackWeatherInfoDisplayer);

void TrackWeatherInfoDisplayer::SetWeatherType(WeatherType weather) {
    // The icon loads on its own, so the word needn't wait for it.
    if (_weatherIcon) ShowIcon(weather).Forget("the icon of a weather");
    if (_weatherText) _weatherText->SetKey(std::string(Keys::GetWeatherTypeKey(weather)));
}

Engine::Task<> TrackWeatherInfoDisplayer::ShowIcon(WeatherType weather) {
    const auto run = _loading.Begin();
    const Engine::Share<Engine::Picture> icon =
        co_await Race::WeatherUtils::GetWeatherIcon(weather);
    // If the weather has changed during the load, the older icon must not cover the newer one.
    if (!run.IsOutdated() && _weatherIcon) _weatherIcon->SetSprite(icon);
}

void TrackWeatherInfoDisplayer::SetTemperature(float celsius) {
    // Rounds halves away from zero: 23.5 gives "24°", and -0.4 gives "0°" without a minus.
    if (_trackTemperatureText)
        _trackTemperatureText->SetText(fmt::format("{}°", std::lround(celsius)));
}

}  // namespace Orvane
