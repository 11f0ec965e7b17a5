#pragma once

#include <array>
#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <boost/describe/enumerators.hpp>
#include <boost/describe/members.hpp>
#include <boost/mp11/algorithm.hpp>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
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

template <class T>
concept DescribedClass = boost::describe::has_describe_members<std::remove_const_t<T>>::value &&
                         !std::is_union_v<std::remove_const_t<T>>;

/// The descriptors of all data members, private ones included, those of the bases first.
template <DescribedClass T>
using DataMembers =
    boost::describe::describe_members<std::remove_const_t<T>, boost::describe::mod_any_access |
                                                                  boost::describe::mod_inherited>;

/// Calls visit(name, member) for each of them.
template <DescribedClass T, class Visit>
void ForEachMember(T& object, const Visit& visit) {
    boost::mp11::mp_for_each<DataMembers<T>>(
        [&](auto member) { visit(std::string_view(member.name), object.*member.pointer); });
}

struct EnumEntry {
    std::string_view Name;
    std::int64_t Value;
};

template <class E>
inline constexpr auto EnumTable = []<template <class...> class List, class... D>(List<D...>) {
    return std::array<EnumEntry, sizeof...(D)>{
        EnumEntry{D::name, static_cast<std::int64_t>(D::value)}...};
}(boost::describe::describe_enumerators<E>());

/// The names and values of a described enumeration, in their order.
template <class E>
std::span<const EnumEntry> EnumEntries() {
    return EnumTable<E>;
}

template <class E>
std::vector<E> EnumValues() {
    std::vector<E> values;
    for (const EnumEntry& entry : EnumEntries<E>())
        values.push_back(static_cast<E>(entry.Value));
    return values;
}

/// In any letter case; null when there is none.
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
