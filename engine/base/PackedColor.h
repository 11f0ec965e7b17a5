/*
 * Packs a colour of floats into four bytes; shares outside 0 to 1 are clamped.
 */
#pragma once

#include <algorithm>
#include <cstdint>

#include "engine/base/Color.h"

namespace Engine {

/// A colour in four bytes.
struct PackedColor {
    std::uint8_t R = 255;
    std::uint8_t G = 255;
    std::uint8_t B = 255;
    std::uint8_t A = 255;

    constexpr PackedColor() = default;
    constexpr PackedColor(std::uint8_t r, std::uint8_t g, std::uint8_t b, std::uint8_t a)
        : R(r), G(g), B(b), A(a) {}
    constexpr PackedColor(Color c) : R(Byte(c.R)), G(Byte(c.G)), B(Byte(c.B)), A(Byte(c.A)) {}
    friend constexpr bool operator==(PackedColor a, PackedColor b) = default;

private:
    static constexpr std::uint8_t Byte(float share) {
        // The cast cuts, so adding a half rounds to the nearest: 0.5 gives 127.5, then 128. The
        // clamp must come first, as casting a float that doesn't fit a byte is undefined.
        return std::uint8_t(std::clamp(share, 0.0f, 1.0f) * 255.0f + 0.5f);
    }
};

}  // namespace Engine
