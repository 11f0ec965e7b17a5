#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>

#include "engine/base/NumberText.h"
#include "engine/device/Device.h"

// Amounts as the interface shows them.
namespace Orvane::Utils {

/// "999", "99,999", "123k", "1.2M": short and the same in every language.
std::string ToDisplayString(double number);

/// "X5".
std::string ToQuantity(std::int64_t value);
std::string ToQuantity(std::string_view value);

/// "st", "nd", "rd" or "th"; empty for 0 and below.
std::string_view ToOrdinalPosition(int number);
/// "21st".
std::string ToOrdinal(int number);

/// With a plus before numbers above zero.
template <class T>
    requires std::integral<T> || std::floating_point<T>
std::string ToSignedString(T number) {
    std::string text;
    if constexpr (std::floating_point<T>) {
        text = Engine::ShortestText(number, Engine::Device::Current().Culture());
    } else {
        text = std::to_string(number);
    }
    return number > T{} ? "+" + text : text;
}

/// "12.5 km", with the decimal point of the device's language.
std::string ToKilometersString(float meters);

/// The amount, so many percent more; held to what the type can store.
std::uint32_t ApplyPercent(std::uint32_t value, float percent);

}  // namespace Orvane::Utils
