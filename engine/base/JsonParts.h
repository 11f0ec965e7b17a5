#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <utility>

#include "engine/base/JsonReader.h"
#include "engine/base/JsonWriter.h"
#include "engine/base/Reflection.h"

namespace Engine {

template <class T>
struct JsonForm;

/// How to read and write values of a type that is known only while the program runs.
struct JsonType {
    void (*Read)(void* target, const JsonValue& value, JsonReader& reader);
    void (*Write)(const void* source, JsonWriter& writer);
};

/// The work behind the forms. It knows types by tables alone: a record costs the compiler one table
/// and no code for each member.
namespace JsonParts {

template <class T>
void Read(void* target, const JsonValue& value, JsonReader& reader) {
    JsonForm<T>::Read(*static_cast<T*>(target), value, reader);
}
[[noreturn]] void FailWriting(const std::type_info& type);
template <class T>
void Write(const void* source, JsonWriter& writer) {
    if constexpr (requires(const T& value) { JsonForm<T>::Write(value, writer); }) {
        JsonForm<T>::Write(*static_cast<const T*>(source), writer);
    } else {
        FailWriting(typeid(T));
    }
}
template <class T>
inline constexpr JsonType TypeTable = {Read<T>, Write<T>};

struct Member {
    std::string_view Name;
    void* (*Of)(void* record);
    const JsonType* Type;
};

template <class T, class M>
void* MemberOf(void* record) {
    return &(static_cast<T*>(record)->*M::pointer);
}
template <class T, class M>
using MemberType = std::remove_cvref_t<decltype(std::declval<T&>().*M::pointer)>;
template <class T>
inline constexpr auto MemberTable = []<template <class...> class List, class... M>(List<M...>) {
    return std::array<Member, sizeof...(M)>{
        Member{M::name, MemberOf<T, M>, &TypeTable<MemberType<T, M>>}...};
}(DataMembers<T>());

/// A member called `ignored` belongs there without being one of `members`.
void ReadRecord(void* record, std::span<const Member> members, const JsonValue& value,
                JsonReader& reader, std::string_view ignored = {});
void WriteRecord(const void* record, std::span<const Member> members, JsonWriter& writer);

// A row is a record whose "Type" chose its class.
std::string_view ReadRowType(const JsonValue& value, JsonReader& reader);
void ReadRow(void* record, std::span<const Member> members, const JsonValue& value,
             JsonReader& reader);
void WriteRow(std::string_view type, const void* record, std::span<const Member> members,
              JsonWriter& writer);

/// `add` makes room for the element of that index among so many.
void ReadList(void* list, void* (*add)(void* list, std::size_t index, std::size_t count),
              const JsonType& element, const JsonValue& value, JsonReader& reader);
/// `add` returns a new value for that key, or null when the text is no such key.
void ReadMap(void* map, void* (*add)(void* map, std::string_view key), const JsonType& element,
             const JsonValue& value, JsonReader& reader);

/// Reads a whole text.
void ReadDocument(void* target, const JsonType& type, std::string_view text,
                  std::string_view source, JsonReader& reader);

bool IsNull(const JsonValue& value);
std::size_t CountElements(const JsonValue& value);

/// Null empties it.
void ReadText(std::string& target, const JsonValue& value, JsonReader& reader);
// These leave `target` alone at null.
void ReadFlag(bool& target, const JsonValue& value, JsonReader& reader);
void ReadInteger(std::int64_t& target, std::int64_t min, std::int64_t max, const JsonValue& value,
                 JsonReader& reader);
void ReadUnsigned(std::uint64_t& target, std::uint64_t max, const JsonValue& value,
                  JsonReader& reader);
void ReadNumber(double& target, double max, const JsonValue& value, JsonReader& reader);
/// For forms that take a value apart by themselves.
float ReadFloat(const JsonValue& value, JsonReader& reader);
void ReadEnum(std::int64_t& target, std::span<const EnumEntry> entries, std::int64_t min,
              std::int64_t max, const JsonValue& value, JsonReader& reader);

// For the keys of maps.
std::optional<std::int64_t> ParseInteger(std::string_view text);
std::optional<std::uint64_t> ParseUnsigned(std::string_view text);
std::optional<std::int64_t> ParseEnum(std::string_view text, std::span<const EnumEntry> entries);

}  // namespace JsonParts

template <class T>
const JsonType& JsonTypeOf() {
    return JsonParts::TypeTable<T>;
}

}  // namespace Engine
