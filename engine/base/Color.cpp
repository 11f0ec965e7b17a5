/*
 * Turns colour text into four float shares and back. A text is looked up first among the names set
 * at run time, then in the fixed table, and is read as hex last. The run-time names are one
 * unlocked map for the whole process, so SetNamed must not overlap with a lookup on another
 * thread.
 */
#include "engine/base/Color.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <map>
#include <utility>

namespace Engine {
namespace {

constexpr std::pair<std::string_view, std::string_view> NamedColors[] = {
    {"white", "#FFFFFF"},  {"red", "#FF4040"},    {"green", "#40E060"},  {"cyan", "#40E0E0"},
    {"purple", "#C060FF"}, {"yellow", "#FFE040"}, {"orange", "#FFA040"},
};

// Made on first use and never destroyed, so static objects may still use it while the process
// ends.
std::map<std::string, Color, std::less<>>& FurtherNames() {
    static auto& names = *new std::map<std::string, Color, std::less<>>();
    return names;
}

}  // namespace

std::optional<Color> Color::FromHex(std::string_view text) {
    if (text.empty() || text[0] != '#') return {};
    text.remove_prefix(1);
    unsigned value = 0;
    // The end must be reached, or "#12G" would pass as 0x12.
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value, 16);
    if (error != std::errc() || end != text.data() + text.size()) return {};

    const auto share = [&](int shift) {
        return static_cast<float>(value >> shift & 0xff) / 255.0f;
    };
    // One digit over 15 equals that digit doubled over 255: 8 / 15 is 0x88 / 255.
    const auto digit = [&](int shift) { return static_cast<float>(value >> shift & 0xf) / 15.0f; };
    if (text.size() == 3) return Color{digit(8), digit(4), digit(0), 1};
    if (text.size() == 6) return Color{share(16), share(8), share(0), 1};
    if (text.size() == 8) return Color{share(24), share(16), share(8), share(0)};
    return {};
}

void Color::SetNamed(std::string name, Color color) {
    FurtherNames().insert_or_assign(std::move(name), color);
}

std::optional<Color> Color::FromText(std::string_view text) {
    const auto further = FurtherNames().find(text);
    // Looked up first, so a set name can replace a built-in one.
    if (further != FurtherNames().end()) return further->second;
    for (const auto& [name, hex] : NamedColors)
        if (text == name) return FromHex(hex);
    return FromHex(text);
}

std::string Color::ToHex() const {
    const auto byte = [](float share) {
        // Clamped before scaling, so each share fits two digits: 0.5 becomes 127.5, rounds to 128
        // and prints as "80".
        return static_cast<int>(std::lround(std::clamp(share, 0.0f, 1.0f) * 255.0f));
    };
    const std::string opaque = fmt::format("#{:02X}{:02X}{:02X}", byte(R), byte(G), byte(B));
    // Opacity is judged after rounding: an alpha of 0.999 gives 255 and is left out.
    return byte(A) == 255 ? opaque : opaque + fmt::format("{:02X}", byte(A));
}

}  // namespace Engine
