/*
 * Turns amounts into the short texts the interface shows, and scales whole amounts by a
 * percentage. Large numbers run through a table of steps, ordinals through their last two digits.
 * Only the distance text passes on the device's culture and takes its unit from the current length
 * units.
 */
#include "game/core/utils/IntExtensions.h"

#include <cmath>
#include <limits>

#include "game/core/utils/LengthUnits.h"

namespace Orvane::Utils {
namespace {

// Divisor and Threshold differ only for thousands: 99,999 is still written out, while 123,456 is
// divided by 1,000 and becomes "123k".
struct DisplayStep {
    double Divisor;
    double Threshold;
    int Decimals;
    std::string_view Suffix;
};
// Thousands are written out until there are a hundred of them.
constexpr DisplayStep DisplaySteps[] = {
    {1e15, 1e15, 1, "Qa"}, {1e12, 1e12, 1, "T"}, {1e9, 1e9, 1, "B"},
    {1e6, 1e6, 1, "M"},    {1e3, 1e5, 0, "k"},
};

}  // namespace

std::string ToDisplayString(double number) {
    // The first step that fits wins, so the table must run from largest to smallest. The magnitude
    // is compared, so negative amounts get the same suffixes.
    for (const DisplayStep& step : DisplaySteps)
        if (std::abs(number) >= step.Threshold)
            return Engine::FixedText(number / step.Divisor, step.Decimals).append(step.Suffix);
    return Engine::NumberText(number, "#,##0.###");
}

std::string ToQuantity(std::int64_t value) {
    return ToQuantity(std::to_string(value));
}
std::string ToQuantity(std::string_view value) {
    return std::string("X").append(value);
}

std::string_view ToOrdinalPosition(int number) {
    if (number <= 0) return "";
    // The tens digit decides first: 111 has a 1 there and gets "th", 121 has a 2 and goes on to
    // "st".
    const bool isTeen = number / 10 % 10 == 1;
    if (isTeen) return "th";
    switch (number % 10) {
        case 1:
            return "st";
        case 2:
            return "nd";
        case 3:
            return "rd";
        default:
            return "th";
    }
}

std::string ToOrdinal(int number) {
    return std::to_string(number).append(ToOrdinalPosition(number));
}

std::string ToKilometersString(float meters) {
    return Engine::NumberText(meters / 1000.0f, "0.# ", Engine::Device::Current().Culture())
        .append(CurrentLengthUnits().Kilometers);
}

std::uint32_t ApplyPercent(std::uint32_t value, float percent) {
    const double amount = (static_cast<double>(percent) + 100) / 100 * value;
    constexpr double Largest = std::numeric_limits<std::uint32_t>::max();
    // Written as a negation so that NaN ends here too. Both bounds must come before the cast,
    // which is undefined for values the type can't hold.
    if (!(amount > 0)) return 0;
    if (amount >= Largest) return std::numeric_limits<std::uint32_t>::max();
    return static_cast<std::uint32_t>(std::nearbyint(amount));  // halves to the even neighbour
}

}  // namespace Orvane::Utils
