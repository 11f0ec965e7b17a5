/*
 * Turns compiler type names into readable dotted ones and finds enumeration entries by name.
 * ShortTypeName shortens what TypeName returns, so both follow the same spelling.
 */
#include "engine/base/Reflection.h"

#include <algorithm>
#include <boost/core/demangle.hpp>

namespace Engine {

std::string TypeName(const std::type_info& type) {
    std::string name = boost::core::demangle(type.name());
    constexpr std::string_view Anonymous = "(anonymous namespace)::";
    // Has to come before the dots, because the text searched for contains "::" itself.
    for (std::size_t place; (place = name.find(Anonymous)) != std::string::npos;)
        name.erase(place, Anonymous.size());
    for (std::size_t place; (place = name.find("::")) != std::string::npos;)
        name.replace(place, 2, ".");
    return name;
}

std::string ShortTypeName(const std::type_info& type) {
    const std::string name = TypeName(type);
    // A dot within template arguments belongs to them.
    const std::size_t dot = name.substr(0, name.find('<')).rfind('.');
    // "Engine.Ref<Game.Car>" becomes "Ref<Game.Car>": only the part before the first '<' was
    // searched for a dot.
    return dot == std::string::npos ? name : name.substr(dot + 1);
}

const EnumEntry* FindEnumEntry(std::span<const EnumEntry> entries, std::string_view name) {
    // Changes A to Z alone, whatever the locale: 'A' is 65 and 'a' is 97.
    const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; };
    const auto isSame = [&](const EnumEntry& entry) {
        return std::ranges::equal(entry.Name, name, {}, lower, lower);
    };
    // Two names may differ by their case alone.
    auto found = std::ranges::find(entries, name, &EnumEntry::Name);
    if (found == entries.end()) found = std::ranges::find_if(entries, isSame);
    // Points into the caller's table, so it is valid only as long as that is.
    return found == entries.end() ? nullptr : &*found;
}

}  // namespace Engine
