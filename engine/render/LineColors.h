#pragma once

#include "engine/base/Color.h"

/// In which testers see what is drawn for them in the world.
namespace Engine::LineColors {

inline constexpr Color Red{1, 0, 0};
inline constexpr Color Green{0, 1, 0};
inline constexpr Color Blue{0, 0, 1};
inline constexpr Color SkyBlue{0, 0.5f, 1};
inline constexpr Color Cyan{0, 1, 1};
inline constexpr Color Magenta{1, 0, 1};
inline constexpr Color Yellow{1, 0.92f, 0.016f};
inline constexpr Color Orange{1, 0.64f, 0};
inline constexpr Color Purple{0.63f, 0.13f, 0.94f};

}  // namespace Engine::LineColors
