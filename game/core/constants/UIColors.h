#pragma once

#include "engine/base/Color.h"
#include "game/terms/Quality.h"

/// The colours that mean something in the game, the same on every screen.
namespace UIColors {

using Engine::Color;

enum class ColorType { POSITIVE, NEGATIVE };

inline constexpr Color PositiveGreen{0, 0.77f, 0.31f, 1};
inline constexpr Color NegativeRed{0.86f, 0, 0, 1};
inline constexpr Color NeutralYellow{1, 0.847f, 0.235f, 1};
inline constexpr Color InactiveGrey{0.45f, 0.45f, 0.45f, 1};
inline constexpr Color XPBarColor{0.03f, 0.24f, 0.69f, 1};
inline constexpr Color HighTireHealth{0.34f, 0.898f, 0.047f, 1};
inline constexpr Color MediumTireHealth{1, 0.5f, 0, 1};
inline constexpr Color LowTireHealth{1, 0, 0, 1};
inline constexpr Color AttackModeColor{1, 0, 0, 1};
inline constexpr Color PushModeColor{1, 0.5f, 0, 1};
inline constexpr Color FastModeColor{1, 1, 1, 1};
inline constexpr Color EcoModeColor{0.34f, 0.898f, 0.047f, 1};
inline constexpr Color YellowFlagMode{0.937f, 0.882f, 0.102f, 1};
inline constexpr Color PoorStartColor{1, 0.506f, 0, 1};
inline constexpr Color GoodStartColor{0.8f, 0.9f, 0, 1};
inline constexpr Color PerfectStartColor{0.180392f, 0.694118f, 0.168627f, 1};
inline constexpr Color QualityColors[] = {
    {0.92f, 0.92f, 0.92f, 1}, {1, 0.7f, 0.19f, 1}, {0.72f, 0.94f, 1, 1}, {0.93f, 0, 0, 1}};

/// Opaque black for any other type.
Color GetColorFromType(ColorType type);
/// Qualities beyond the last colour share it.
Color GetQualityColor(Orvane::Boosters::Quality quality);

}  // namespace UIColors
