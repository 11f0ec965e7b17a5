#pragma once

#include <string_view>

namespace Orvane::Utils {

struct LengthUnits {
    std::string_view Kilometers;
    std::string_view KilometersPerHour;
};
/// As the selected language writes them.
LengthUnits CurrentLengthUnits();

}  // namespace Orvane::Utils
