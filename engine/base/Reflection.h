#pragma once

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <boost/describe/enumerators.hpp>
#include <boost/mp11/algorithm.hpp>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace Engine {

/// "Orvane.Race.Tyre", also for an object's real class: TypeName(typeid(object)).
std::string TypeName(const std::type_info& type);
/// "Tyre".
std::string ShortTypeName(const std::type_info& type);

template <class T>
std::string TypeName() {
    return TypeName(typeid(T));
}
template <class T>
std::string ShortTypeName() {
    return ShortTypeName(typeid(T));
}

struct EnumEntry {
    std::string_view Name;
    std::int64_t Value;
};

/// The names and values of a described enumeration, in their order.
template <class E>
std::span<const EnumEntry> EnumEntries() {
    static const std::vector<EnumEntry> entries = [] {
        std::vector<EnumEntry> list;
        boost::mp11::mp_for_each<boost::describe::describe_enumerators<E>>(
            [&](auto entry) { list.push_back({entry.name, static_cast<std::int64_t>(entry.value)}); });
        return list;
    }();
    return entries;
}

template <class E>
std::vector<E> EnumValues() {
    std::vector<E> values;
    for (const EnumEntry& entry : EnumEntries<E>())
        values.push_back(static_cast<E>(entry.Value));
    return values;
}

const EnumEntry* FindEnumEntry(std::span<const EnumEntry> entries, std::string_view name);

/// The value's name, or its number when it has none.
template <class E>
std::string EnumName(E value) {
    for (const EnumEntry& entry : EnumEntries<E>())
        if (entry.Value == static_cast<std::int64_t>(value)) return std::string(entry.Name);
    return std::to_string(static_cast<std::int64_t>(value));
}

/// By name, in any letter case.
template <class E>
std::optional<E> ParseEnum(std::string_view name) {
    const EnumEntry* entry = FindEnumEntry(EnumEntries<E>(), name);
    return entry ? std::optional(static_cast<E>(entry->Value)) : std::nullopt;
}

}  // namespace Engine
