#include "engine/base/Reflection.h"

#include <algorithm>
#include <boost/core/demangle.hpp>
#include <cctype>

namespace Engine {

std::string TypeName(const std::type_info& type) {
    std::string name = boost::core::demangle(type.name());
    constexpr std::string_view Anonymous = "(anonymous namespace)::";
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
    return dot == std::string::npos ? name : name.substr(dot + 1);
}

const EnumEntry* FindEnumEntry(std::span<const EnumEntry> entries, std::string_view name) {
    const auto isSameLetter = [](unsigned char a, unsigned char b) { return std::tolower(a) == std::tolower(b); };
    for (const EnumEntry& entry : entries)
        if (std::equal(entry.Name.begin(), entry.Name.end(), name.begin(), name.end(), isSameLetter))
            return &entry;
    return nullptr;
}

}  // namespace Engine
