/*
 * Rewrites an icon's tag by taking off its closing bracket and appending an attribute with a new
 * one.
 */
#include "game/core/text/Icon.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace Orvane::UI::TextIcons::Icon {
namespace {

// "<sprite=0>" with " tint>" becomes "<sprite=0 tint>", so the ending must bring its own bracket.
std::string WithEnding(std::string_view icon, std::string_view ending) {
    std::string tag(icon);
    std::erase(tag, '>');
    return tag.append(ending);
}

}  // namespace

std::string Tint(std::string_view icon) {
    return WithEnding(icon, " tint>");
}

std::string WithColor(std::string_view icon, Engine::Color color, float alpha) {
    if (icon.empty()) return "";
    // Clamping keeps each share within two hex digits: 0.5 gives 128, written 80.
    const auto byte = [](float share) {
        return std::lround(std::clamp(share, 0.0f, 1.0f) * 255.0f);
    };
    return WithEnding(icon, fmt::format(" color=#{:02X}{:02X}{:02X}{:02X}>", byte(color.R),
                                        byte(color.G), byte(color.B), byte(alpha)));
}

}  // namespace Orvane::UI::TextIcons::Icon
