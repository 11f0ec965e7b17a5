#pragma once

#include <string_view>

#include "engine/base/Color.h"
#include "game/terms/IntensityLevel.h"

namespace Orvane::TrackUtils {

// How hard a circuit is on tyres, as a text, a colour and a factor of their wear.

std::string_view GetIntensityKey(IntensityLevel level);
Engine::Color GetIntensityColor(IntensityLevel level);
float GetStressTireDegradation(IntensityLevel level);

}  // namespace Orvane::TrackUtils
