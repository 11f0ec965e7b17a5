#pragma once

#include "game/race/WeatherType.h"

namespace Orvane::Race {

/// The weather in which a race begins.
struct OnWeatherDeterminedEvent {
    Orvane::WeatherType WeatherType = Orvane::WeatherType::SUNNY;
};

}  // namespace Orvane::Race
