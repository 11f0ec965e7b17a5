#include "game/core/utils/LengthUnits.h"

#include "game/core/time/TimeExtensions.h"

namespace Orvane::Utils {
namespace {

struct LanguageUnits {
    std::string_view Language;
    LengthUnits Units;
};
constexpr LanguageUnits OwnUnits[] = {
    {"ar", {"كم", "كم/س"}},
    {"id", {.KilometersPerHour = "km/jam"}},
    {"ru", {"км", "км/ч"}},
    {"tr", {.KilometersPerHour = "km/sa"}},
};

}  // namespace

LengthUnits CurrentLengthUnits() {
    const std::string_view language = TimeExtensions::CurrentCulture().Language;
    for (const LanguageUnits& own : OwnUnits)
        if (own.Language == language) return own.Units;
    return {};
}

}  // namespace Orvane::Utils
