/*
 * Brings floats into whole numbers, bytes and percentage texts, dealing with NaN and range before
 * each cast to a whole number.
 */
#include "game/core/utils/MathExtensions.h"

#include <limits>

#include "engine/base/NumberText.h"
#include "engine/device/Device.h"

namespace Orvane::Utils {

int ToInt(float value) {
    if (std::isnan(value)) return 0;
    // The bounds are doubles because a float can't hold the highest int exactly.
    constexpr double Lowest = std::numeric_limits<int>::min();
    constexpr double Highest = std::numeric_limits<int>::max();
    return static_cast<int>(
        std::clamp(std::nearbyint(static_cast<double>(value)), Lowest, Highest));
}

std::uint8_t ToByte01(float value) {
    return static_cast<std::uint8_t>(ToInt(Clamp(std::isnan(value) ? 0 : value) * 255.0f));
}

std::uint8_t ToByte(float value) {
    // -1 becomes 0, 0 becomes 128 and 1 becomes 256, which the next line holds to 255.
    const float shifted = Clamp(std::isnan(value) ? 0 : value, -1, 1) * 128.0f + 128.0f;
    return static_cast<std::uint8_t>(std::min(shifted, 255.0f));
}

std::string ToPercentage(float value, int decimalPlaces) {
    return Engine::FixedText(value * 100.0f, decimalPlaces, Engine::Device::Current().Culture()) +
           "%";
}

}  // namespace Orvane::Utils
