/*
 * Reads a colour code after dropping every "#" and cutting it to eight digits, and throws if the
 * rest can't be read.
 */
#include "game/core/utils/ColorExtensions.h"

#include <fmt/format.h>

#include <string>

#include "engine/base/Error.h"

namespace Orvane::Utils {

Engine::Color HexToColor(std::string_view hex) {
    constexpr std::size_t LongestCode = 8;
    std::string digits(hex);
    std::erase(digits, '#');
    // "#FF8800AA99" is read as "#FF8800AA".
    const auto color = Engine::Color::FromHex("#" + digits.substr(0, LongestCode));
    if (!color) throw Engine::Error(fmt::format("\"{}\" is no colour", hex));
    return *color;
}

}  // namespace Orvane::Utils
