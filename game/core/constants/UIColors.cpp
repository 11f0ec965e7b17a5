#include "game/core/constants/UIColors.h"

#include <algorithm>
#include <iterator>

namespace UIColors {

using Orvane::PaceMode;

Color GetColorFromType(ColorType type) {
    switch (type) {
        case ColorType::POSITIVE:
            return PositiveGreen;
        case ColorType::NEGATIVE:
            return NegativeRed;
    }
    return {0, 0, 0, 1};
}

Color GetPaceModeColor(PaceMode mode) {
    switch (mode) {
        case PaceMode::Eco:
        case PaceMode::PoorStart:
            return EcoModeColor;
        case PaceMode::Push:
        case PaceMode::PerfectStart:
            return PushModeColor;
        case PaceMode::Attack:
            return AttackModeColor;
        case PaceMode::YellowFlag:
            return YellowFlagMode;
        case PaceMode::Fast:
        case PaceMode::RaceStart:
        case PaceMode::NormalStart:
            break;
    }
    return FastModeColor;
}

Color GetQualityColor(Orvane::Boosters::Quality quality) {
    const int last = static_cast<int>(std::size(QualityColors)) - 1;
    return QualityColors[std::clamp(static_cast<int>(quality), 0, last)];
}

}  // namespace UIColors
