#pragma once

#include <string_view>

namespace Orvane::Utils {

struct LengthUnits {
    std::string_view Kilometers = "km";
    std::string_view KilometersPerHour = "km/h";
};
/// As the selected language writes them.
LengthUnits CurrentLengthUnits();

}  // namespace Orvane::Utils
