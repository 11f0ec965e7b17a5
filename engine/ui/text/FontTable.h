#pragma once

#include <span>
#include <string_view>

namespace Engine {

/// A font by the name that texts use, and the free font that stands for it.
struct FontData {
    std::string_view Name;
    std::string_view File;  // below the system's font folder
    std::string_view Bold;  // for <b>; none: the strokes get heavier
    std::span<const std::string_view> Fallbacks;
};

std::span<const FontData> FontTable();
/// Where glyphs are sought that a font and its own fallbacks lack.
std::span<const std::string_view> SharedFallbacks();

}  // namespace Engine
