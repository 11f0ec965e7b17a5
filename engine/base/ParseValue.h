#pragma once

#include <charconv>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Characters.h"

// What a whole text says, blanks around it aside; none for any other text.
namespace Engine {

template <class T>
std::optional<T> ParseNumber(std::string_view text) {
    const std::string_view digits = Trim(text);
    const char* const last = digits.data() + digits.size();
    T number{};
    const auto [end, error] = std::from_chars(digits.data(), last, number);
    return error == std::errc() && end == last ? std::optional(number) : std::nullopt;
}

/// "true" or "false", in any letter case.
inline std::optional<bool> ParseFlag(std::string_view text) {
    const std::string word = ToLower(Trim(text));
    if (word == "true") return true;
    return word == "false" ? std::optional(false) : std::nullopt;
}

}  // namespace Engine
