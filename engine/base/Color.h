#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// Four shares from 0 to 1, as seen on the screen (sRGB).
struct Color {
    float R = 1;
    float G = 1;
    float B = 1;
    float A = 1;

    /// "#RGB", "#RRGGBB" or "#RRGGBBAA"; nothing for any other text.
    static std::optional<Color> FromHex(std::string_view text);
    /// As texts, log lines and files write it: a name such as "red", or a hex colour.
    static std::optional<Color> FromText(std::string_view text);
    /// Gives a colour a name for all texts and files that are read from now on.
    static void SetNamed(std::string name, Color color);
    /// "#RRGGBB", or "#RRGGBBAA" when it is not opaque.
    std::string ToHex() const;
    constexpr Color WithAlpha(float alpha) const { return {R, G, B, alpha}; }

    friend constexpr Color operator*(Color a, Color b) {
        return {a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A};
    }
    friend constexpr bool operator==(const Color& a, const Color& b) = default;
};

constexpr Color Lerp(Color a, Color b, float t) {
    return {a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t,
            a.A + (b.A - a.A) * t};
}

}  // namespace Engine
