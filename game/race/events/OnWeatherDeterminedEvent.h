#pragma once

#include "game/terms/WeatherType.h"

namespace Orvane::Race {

/// The weather in which a race begins.
struct OnWeatherDeterminedEvent {
    Orvane::WeatherType WeatherType = Orvane::WeatherType::SUNNY;
};

}  // namespace Orvane::Race
