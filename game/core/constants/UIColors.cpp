/*
 * Picks a colour for a type or a quality, with an answer for values out of range too.
 */
#include "game/core/constants/UIColors.h"

#include <algorithm>
#include <iterator>

namespace UIColors {

Color GetColorFromType(ColorType type) {
    switch (type) {
        case ColorType::POSITIVE:
            return PositiveGreen;
        case ColorType::NEGATIVE:
            return NegativeRed;
    }
    return {0, 0, 0, 1};
}

Color GetQualityColor(Orvane::Boosters::Quality quality) {
    // With four colours this is 3: a quality of 7 gets place 3, and -1 gets place 0.
    const int last = static_cast<int>(std::size(QualityColors)) - 1;
    return QualityColors[std::clamp(static_cast<int>(quality), 0, last)];
}

}  // namespace UIColors
