/*
 * Picks the unit names out of the culture that TimeExtensions reports, asked again at each call.
 */
#include "game/core/utils/LengthUnits.h"

#include "game/core/time/TimeExtensions.h"

namespace Orvane::Utils {

LengthUnits CurrentLengthUnits() {
    const Engine::Culture culture = TimeExtensions::CurrentCulture();
    return {culture.Kilometers, culture.KilometersPerHour};
}

}  // namespace Orvane::Utils
