#pragma once

// Reading and writing records, from the one description that their classes carry.

#include <boost/describe/members.hpp>
#include <boost/mp11/algorithm.hpp>
#include <concepts>
#include <limits>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/base/JsonReader.h"
#include "engine/base/JsonWriter.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Reflection.h"

namespace Engine {

/// Specialise to give a type a form of its own:
///     static void Read(T& target, const JsonValue& value, JsonReader& reader);
///     static void Write(const T& value, JsonWriter& writer);
template <class T>
struct JsonForm;

/// One class that a polymorphic place may hold.
template <class Base>
struct JsonKind {
    std::string_view Name;  // as in the row's "Type", in exact letter case
    const std::type_info* Info;
    std::unique_ptr<Base> (*Read)(const JsonValue& value, JsonReader& reader);
    void (*Write)(const Base& value, JsonWriter& writer);
};
/// Specialise with `static std::span<const JsonKind<Base>> Table();`. It is closed: no text from outside ever
/// names a class.
template <class Base>
struct JsonKinds;

template <class T>
void ReadJson(T& target, const JsonValue& value, JsonReader& reader);
template <class T>
void WriteJson(const T& value, JsonWriter& writer);

/// Throws when the text is broken. Empty text and null leave a fresh T.
template <class T>
T FromJson(std::string_view text, std::string_view source = "") {
    T target{};
    JsonReader reader;
    const JsonValue value = ParseJson(text, source);
    if (!value.is_null()) ReadJson(target, value, reader);
    return target;
}

template <class T>
std::string ToJson(const T& value) {
    JsonWriter writer;
    WriteJson(value, writer);
    return writer.Take();
}

namespace JsonParts {

std::int64_t ReadInteger(const JsonValue& value, JsonReader& reader, std::int64_t min, std::int64_t max);
std::uint64_t ReadUnsigned(const JsonValue& value, JsonReader& reader);
double ReadNumber(const JsonValue& value, JsonReader& reader);
float ReadFloat(const JsonValue& value, JsonReader& reader);
bool ReadFlag(const JsonValue& value, JsonReader& reader);
void ReadText(std::string& target, const JsonValue& value, JsonReader& reader);
std::int64_t ReadEnum(const JsonValue& value, JsonReader& reader, std::span<const EnumEntry> entries);
std::int64_t ReadEnum(std::string_view text, JsonReader& reader, std::span<const EnumEntry> entries);

struct Member {
    std::string_view Name;
    void (*Read)(void* record, const JsonValue& value, JsonReader& reader);
    void (*Write)(const void* record, JsonWriter& writer);
};
void ReadRecord(void* record, std::span<const Member> members, const JsonValue& value, JsonReader& reader);
void WriteRecord(const void* record, std::span<const Member> members, JsonWriter& writer);

template <class T>
std::span<const Member> MembersOf() {
    using namespace boost::describe;
    static const std::vector<Member> members = [] {
        std::vector<Member> list;
        boost::mp11::mp_for_each<describe_members<T, mod_any_access | mod_inherited>>([&](auto member) {
            using D = decltype(member);
            list.push_back({D::name,
                            [](void* record, const JsonValue& value, JsonReader& reader) {
                                ReadJson(static_cast<T*>(record)->*D::pointer, value, reader);
                            },
                            [](const void* record, JsonWriter& writer) {
                                WriteJson(static_cast<const T*>(record)->*D::pointer, writer);
                            }});
        });
        return list;
    }();
    return members;
}

template <class T>
concept HasForm = requires { sizeof(JsonForm<T>); };
template <class T>
concept HasKinds = requires { sizeof(JsonKinds<T>); };
template <class T>
concept IsDescribed = boost::describe::has_describe_members<T>::value;

template <class K>
void ReadKey(K& key, std::string_view text, JsonReader& reader) {
    if constexpr (std::is_enum_v<K>) {
        key = static_cast<K>(ReadEnum(text, reader, EnumEntries<K>()));
    } else if constexpr (std::integral<K>) {
        key = static_cast<K>(ReadInteger(JsonValue(text), reader, std::numeric_limits<K>::min(),
                                         static_cast<std::int64_t>(std::numeric_limits<K>::max())));
    } else {
        key = K(text);
    }
}
template <class K>
std::string KeyText(const K& key) {
    if constexpr (std::is_enum_v<K>) return EnumName(key);
    else if constexpr (std::integral<K>) return std::to_string(key);
    else return std::string(key);
}

template <class T>
struct Container {
    static constexpr bool IsKnown = false;
};

template <class T>
struct Container<std::optional<T>> {
    static constexpr bool IsKnown = true;
    static void Read(std::optional<T>& target, const JsonValue& value, JsonReader& reader) {
        if (value.is_null()) return target.reset();
        if (!target) target.emplace();
        ReadJson(*target, value, reader);
    }
    static void Write(const std::optional<T>& value, JsonWriter& writer) {
        if (!value) return writer.Null();
        WriteJson(*value, writer);
    }
};

template <class T>
struct Container<std::vector<T>> {
    static constexpr bool IsKnown = true;
    static void Read(std::vector<T>& target, const JsonValue& value, JsonReader& reader) {
        target.clear();
        if (value.is_null()) return;
        if (!value.is_array()) reader.Fail("a list", value);
        target.reserve(value.get_array().size());
        for (const JsonValue& element : value.get_array()) {
            const JsonReader::Step step(reader, target.size());
            T item{};
            ReadJson(item, element, reader);
            target.push_back(std::move(item));
        }
    }
    static void Write(const std::vector<T>& values, JsonWriter& writer) {
        writer.BeginArray();
        for (const auto& value : values) {
            WriteJson(static_cast<const T&>(value), writer);
            writer.Comma();
        }
        writer.EndArray();
    }
};

template <class T, std::size_t N>
struct Container<std::array<T, N>> {
    static constexpr bool IsKnown = true;
    static void Read(std::array<T, N>& target, const JsonValue& value, JsonReader& reader) {
        if (value.is_null()) return;
        if (!value.is_array() || value.get_array().size() != N)
            reader.Fail("a list of " + std::to_string(N), value);
        for (std::size_t i = 0; i < N; ++i) {
            const JsonReader::Step step(reader, i);
            ReadJson(target[i], value.get_array()[i], reader);
        }
    }
    static void Write(const std::array<T, N>& values, JsonWriter& writer) {
        writer.BeginArray();
        for (const T& value : values) {
            WriteJson(value, writer);
            writer.Comma();
        }
        writer.EndArray();
    }
};

template <class K, class V>
struct Container<OrderedMap<K, V>> {
    static constexpr bool IsKnown = true;
    // Filled in place: what the text doesn't name stays.
    static void Read(OrderedMap<K, V>& target, const JsonValue& value, JsonReader& reader) {
        if (value.is_null()) return;
        if (!value.is_object()) reader.Fail("a record", value);
        for (const auto& [name, element] : value.get_object()) {
            const JsonReader::Step step(reader, std::string_view(name));
            K key{};
            ReadKey(key, name, reader);
            ReadJson(target[key], element, reader);
        }
    }
    static void Write(const OrderedMap<K, V>& map, JsonWriter& writer) {
        writer.BeginObject();
        for (const auto& [key, value] : map) {
            writer.Member(KeyText(key));
            WriteJson(value, writer);
            writer.Comma();
        }
        writer.EndObject();
    }
};

template <class T>
struct Container<std::unique_ptr<T>> {
    static constexpr bool IsKnown = true;
    static void Read(std::unique_ptr<T>& target, const JsonValue& value, JsonReader& reader) {
        if (value.is_null()) return target.reset();
        if constexpr (HasKinds<T>) {
            const JsonValue* type = value.is_object() ? value.get_object().if_contains("Type") : nullptr;
            const std::string_view name = type && type->is_string() ? std::string_view(type->get_string()) : "";
            for (const JsonKind<T>& kind : JsonKinds<T>::Table()) {
                if (kind.Name != name) continue;
                target = kind.Read(value, reader);
                return;
            }
            reader.Fail("a known \"Type\"", type ? *type : value);
        } else {
            target = std::make_unique<T>();
            ReadJson(*target, value, reader);
        }
    }
    static void Write(const std::unique_ptr<T>& value, JsonWriter& writer) {
        if (!value) return writer.Null();
        if constexpr (HasKinds<T>) {
            for (const JsonKind<T>& kind : JsonKinds<T>::Table())
                if (*kind.Info == typeid(*value)) return kind.Write(*value, writer);
        }
        WriteJson(*value, writer);
    }
};

}  // namespace JsonParts

/// A row of a JsonKinds table. The class lists "Type" among its members if the row is to be written back.
template <class T, class Base>
JsonKind<Base> MakeJsonKind(std::string_view name) {
    return {name, &typeid(T),
            [](const JsonValue& value, JsonReader& reader) -> std::unique_ptr<Base> {
                auto row = std::make_unique<T>();
                ReadJson(*row, value, reader);
                return row;
            },
            [](const Base& value, JsonWriter& writer) { WriteJson(static_cast<const T&>(value), writer); }};
}

template <class T>
void ReadJson(T& target, const JsonValue& value, JsonReader& reader) {
    using namespace JsonParts;
    if (reader.TryConvert(target, value)) return;
    if constexpr (HasForm<T>) {
        JsonForm<T>::Read(target, value, reader);
    } else if constexpr (std::is_same_v<T, JsonValue>) {
        target = value;
    } else if constexpr (Container<T>::IsKnown) {
        Container<T>::Read(target, value, reader);
    } else if constexpr (std::is_same_v<T, std::string>) {
        ReadText(target, value, reader);
    } else if (value.is_null()) {
        return;  // plain values and records keep their defaults
    } else if constexpr (std::is_same_v<T, bool>) {
        target = ReadFlag(value, reader);
    } else if constexpr (std::is_same_v<T, std::uint64_t>) {
        target = ReadUnsigned(value, reader);
    } else if constexpr (std::integral<T>) {
        target = static_cast<T>(
            ReadInteger(value, reader, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
    } else if constexpr (std::is_same_v<T, float>) {
        target = ReadFloat(value, reader);
    } else if constexpr (std::is_same_v<T, double>) {
        target = ReadNumber(value, reader);
    } else if constexpr (std::is_enum_v<T>) {
        target = static_cast<T>(ReadEnum(value, reader, EnumEntries<T>()));
    } else {
        static_assert(IsDescribed<T>, "list its members with BOOST_DESCRIBE_CLASS, or specialise JsonForm");
        ReadRecord(&target, MembersOf<T>(), value, reader);
    }
}

template <class T>
void WriteJson(const T& value, JsonWriter& writer) {
    using namespace JsonParts;
    if constexpr (HasForm<T>) {
        JsonForm<T>::Write(value, writer);
    } else if constexpr (std::is_same_v<T, JsonValue>) {
        writer.Write(value);
    } else if constexpr (Container<T>::IsKnown) {
        Container<T>::Write(value, writer);
    } else if constexpr (std::is_same_v<T, std::string>) {
        writer.Write(std::string_view(value));
    } else if constexpr (std::is_same_v<T, bool> || std::floating_point<T>) {
        writer.Write(value);
    } else if constexpr (std::unsigned_integral<T>) {
        writer.Write(static_cast<std::uint64_t>(value));
    } else if constexpr (std::integral<T> || std::is_enum_v<T>) {
        writer.Write(static_cast<std::int64_t>(value));
    } else {
        static_assert(IsDescribed<T>, "list its members with BOOST_DESCRIBE_CLASS, or specialise JsonForm");
        WriteRecord(&value, MembersOf<T>(), writer);
    }
}

}  // namespace Engine
