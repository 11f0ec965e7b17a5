/*
 * Turns numbers into text in two ways. FixedText and NumberText let Round make the digits as text
 * and then add sign, separators and the rest of the pattern, while the shortest form comes from
 * std::to_chars. Values that aren't finite go to Special in both. The sign is chosen after
 * rounding, so that -0.04 with one decimal reads 0.0 and not -0.0.
 */
#include "engine/base/NumberText.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>

namespace Engine {
namespace {

/// A number without its sign, cut at the decimal point.
struct Digits {
    std::string Whole;
    std::string Decimals;

    bool IsZero() const { return (Whole + Decimals).find_first_not_of('0') == std::string::npos; }
};

Digits Round(double value, int decimals) {
    // Nothing that lies beyond this many digits can push a number over a half, so that the digits
    // can be rounded as text. Printing itself would round exact halves to even.
    const int enough = 2 * decimals + 20;
    std::string text = fmt::format("{:.{}f}", std::abs(value), enough);
    // Exactly `enough` decimals were printed, so the point is found by counting from the end.
    // `decimals` must not be negative.
    const std::size_t point = text.size() - enough - 1;
    const bool isRoundedUp = text[point + 1 + decimals] >= '5';
    text.erase(point + 1 + decimals);
    text.erase(point, 1);
    // Carries by hand: nines at the end turn to zeros and the digit before them goes up. For 9.96
    // with one decimal, "99" has no such digit, so it becomes "099" and then "100", which is split
    // into "10" and "0".
    if (isRoundedUp) {
        std::size_t i = text.find_last_not_of('9');
        if (i == std::string::npos) {
            text.insert(0, 1, '0');
            i = 0;
        }
        ++text[i];
        std::fill(text.begin() + i + 1, text.end(), '0');
    }
    const std::size_t whole = text.size() - decimals;
    return {text.substr(0, whole), text.substr(whole)};
}

std::string Special(double value) {
    if (std::isnan(value)) return "NaN";
    return value < 0 ? "-Infinity" : "Infinity";
}

std::string Group(std::string whole, std::string_view separator) {
    // Goes from the right, so that an insertion doesn't shift the places still to come: "1234567"
    // gets a separator at 4 and then at 1. The index is signed because it falls below zero for
    // short texts.
    for (int i = static_cast<int>(whole.size()) - 3; i > 0; i -= 3)
        whole.insert(i, separator);
    return whole;
}

template <class Float>
std::string Shortest(Float value, const Culture& culture) {
    if (!std::isfinite(value)) return Special(value);
    char buffer[64];
    // Negative zero equals 0 too, so it loses its sign here.
    const auto end = std::to_chars(buffer, buffer + sizeof(buffer), value == 0 ? 0 : value).ptr;
    std::string text(buffer, end);
    const std::size_t point = text.find('.');
    return point == std::string::npos ? text : text.replace(point, 1, culture.DecimalPoint);
}

}  // namespace

std::string FixedText(double value, int decimals, const Culture& culture) {
    if (!std::isfinite(value)) return Special(value);
    const Digits digits = Round(value, decimals);
    std::string text = value < 0 && !digits.IsZero() ? "-" : "";
    text += digits.Whole;
    if (decimals > 0) text.append(culture.DecimalPoint).append(digits.Decimals);
    return text;
}

std::string NumberText(double value, std::string_view pattern, const Culture& culture) {
    // Comes before the check for finite values, since a huge value may overflow to infinity here.
    if (pattern.find('%') != std::string_view::npos) value *= 100;
    if (!std::isfinite(value)) return Special(value);
    // Cuts the pattern in three: "0.# km" has nothing before, the places "0.#", and " km" after.
    const std::size_t begin = std::min(pattern.find_first_of("#0"), pattern.size());
    const std::size_t end = std::min(pattern.find_first_not_of("#0,.", begin), pattern.size());
    const std::string_view before = pattern.substr(0, begin);
    const std::string_view after = pattern.substr(end);
    const std::string_view places = pattern.substr(begin, end - begin);
    const std::size_t point = std::min(places.find('.'), places.size());
    const std::string_view whole = places.substr(0, point);
    const std::string_view decimals = places.substr(std::min(point + 1, places.size()));

    Digits digits = Round(value, static_cast<int>(decimals.size()));
    const bool isNegative = value < 0 && !digits.IsZero();

    const auto wanted = static_cast<std::size_t>(std::ranges::count(whole, '0'));
    // Round writes 0.5 with a whole part of "0". Idle zeros go first, then the pattern's zeros are
    // filled up: "#.#" gives ".5", and "00" turns 7 into "07". Grouping follows the filling, so
    // "0,000" turns 12 into "0,012".
    digits.Whole.erase(0, std::min(digits.Whole.find_first_not_of('0'), digits.Whole.size()));
    if (digits.Whole.size() < wanted) digits.Whole.insert(0, wanted - digits.Whole.size(), '0');
    if (whole.find(',') != std::string_view::npos)
        digits.Whole = Group(digits.Whole, culture.GroupSeparator);

    // When nothing is found, npos + 1 wraps to 0. With "0.0##", 1.5 has the decimals "500" and
    // keeps one, and 2 keeps one zero for the pattern's sake. If none is left, the point is
    // dropped as well.
    const std::size_t needed = decimals.find_last_of('0') + 1;
    const std::size_t used = digits.Decimals.find_last_not_of('0') + 1;
    digits.Decimals.resize(std::max(needed, used));

    std::string text = isNegative ? "-" : "";
    text.append(before).append(digits.Whole);
    if (!digits.Decimals.empty()) text.append(culture.DecimalPoint).append(digits.Decimals);
    return text.append(after);
}

// Has its own overload because 0.1f widened to double would read 0.10000000149011612.
std::string ShortestText(float value, const Culture& culture) {
    return Shortest(value, culture);
}

std::string ShortestText(double value, const Culture& culture) {
    return Shortest(value, culture);
}

}  // namespace Engine
