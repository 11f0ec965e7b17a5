#include "game/competition/track/TrackWeatherInfoDisplayer.h"

#include <cmath>

#include "engine/scene/Register.h"
#include "game/core/constants/Keys.h"

namespace Orvane {

REGISTER_COMPONENT(TrackWeatherInfoDisplayer);

namespace {

const char* IconOf(WeatherType weather) {
    switch (weather) {
        case WeatherType::SUNNY:
            return "wb_sunny";
        case WeatherType::CLOUDY:
            return "cloud";
        case WeatherType::LIGHT_RAIN:
            return "water_drop";
        case WeatherType::HEAVY_RAIN:
            return "thunderstorm";
    }
    return "";
}

}  // namespace

void TrackWeatherInfoDisplayer::SetWeatherType(WeatherType weather) {
    if (_weatherIcon) _weatherIcon->SetText(IconOf(weather));
    if (_weatherText) _weatherText->SetKey(std::string(Keys::GetWeatherTypeKey(weather)));
}

void TrackWeatherInfoDisplayer::SetTemperature(float celsius) {
    if (_trackTemperatureText)
        _trackTemperatureText->SetText(fmt::format("{}°", std::lround(celsius)));
}

}  // namespace Orvane
