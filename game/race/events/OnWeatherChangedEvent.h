#pragma once

#include "game/terms/WeatherType.h"

namespace Orvane::Race {

/// The weather has turned during a race.
struct OnWeatherChangedEvent {
    Orvane::WeatherType NewWeatherType = Orvane::WeatherType::SUNNY;
};

}  // namespace Orvane::Race
