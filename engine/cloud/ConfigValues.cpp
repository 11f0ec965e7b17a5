#include "engine/cloud/ConfigValues.h"

#include <charconv>

#include "engine/base/Characters.h"

namespace Engine::Cloud {
namespace {

template <class T>
T ReadNumber(const std::string* text, T byDefault) {
    if (!text) return byDefault;
    const std::string_view digits = Trim(*text);
    T number{};
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    return error == std::errc() && end == digits.data() + digits.size() ? number : byDefault;
}

}  // namespace

bool ConfigValues::Bool(std::string_view key, bool byDefault) const {
    const std::string text = ToLower(Text(key, ""));
    const std::string_view word = Trim(text);
    return word == "true" ? true : word == "false" ? false : byDefault;
}

int ConfigValues::Integer(std::string_view key, int byDefault) const {
    return ReadNumber(_texts->Find(key), byDefault);
}

float ConfigValues::Float(std::string_view key, float byDefault) const {
    return ReadNumber(_texts->Find(key), byDefault);
}

std::string ConfigValues::Text(std::string_view key, std::string_view byDefault) const {
    const std::string* text = _texts->Find(key);
    return text ? *text : std::string(byDefault);
}

}  // namespace Engine::Cloud
