#pragma once

// Reading and writing records, from the one description that their classes carry.

#include <concepts>
#include <limits>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/JsonParts.h"
#include "engine/base/JsonReader.h"
#include "engine/base/JsonWriter.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Reflection.h"

namespace Engine {

/// In place: members that `value` lacks stay as they are.
template <class T>
void ReadJson(T& target, const JsonValue& value, JsonReader& reader) {
    reader.Read(&target, JsonTypeOf<T>(), value);
}
template <class T>
void WriteJson(const T& value, JsonWriter& writer) {
    JsonParts::Write<T>(&value, writer);
}

/// Throws when the text is broken or a value does not fit. Empty text and null leave a fresh T; to
/// tell them from a record of defaults, ask for an optional one.
template <class T>
T FromJson(std::string_view text, JsonReader& reader, std::string_view source = "") {
    T target{};
    JsonParts::ReadDocument(&target, JsonTypeOf<T>(), text, source, reader);
    return target;
}
template <class T>
T FromJson(std::string_view text, std::string_view source = "") {
    JsonReader reader;
    return FromJson<T>(text, reader, source);
}

/// Over a value that is there: members that the text lacks stay as they are.
template <class T>
void ImportJson(T& target, std::string_view text, std::string_view source = "") {
    JsonReader reader;
    JsonParts::ReadDocument(&target, JsonTypeOf<T>(), text, source, reader);
}

template <class T>
std::string ToJson(const T& value, JsonWriter::Form form = JsonWriter::Form::Compact) {
    JsonWriter writer(form);
    WriteJson(value, writer);
    return writer.Take();
}

/// How a T stands in JSON. Described classes do so as they are; specialise this to give a type a
/// form of its own. One that is only ever read needs no Write.
///     static void Read(T& target, const JsonValue& value, JsonReader& reader);
///     static void Write(const T& value, JsonWriter& writer);
template <class T>
struct JsonForm {
    static_assert(DescribedClass<T>,
                  "list its members with BOOST_DESCRIBE_CLASS, or specialise JsonForm");

    static void Read(T& target, const JsonValue& value, JsonReader& reader) {
        JsonParts::ReadRecord(&target, JsonParts::MemberTable<T>, value, reader);
    }
    static void Write(const T& value, JsonWriter& writer) {
        JsonParts::WriteRecord(&value, JsonParts::MemberTable<T>, writer);
    }
};

/// Free-form.
template <>
struct JsonForm<JsonValue> {
    static void Read(JsonValue& target, const JsonValue& value, JsonReader& reader);
    static void Write(const JsonValue& value, JsonWriter& writer) { writer.Write(value); }
};

/// Null empties it. Where that must stay apart from "", use an optional text.
template <>
struct JsonForm<std::string> {
    static void Read(std::string& target, const JsonValue& value, JsonReader& reader) {
        JsonParts::ReadText(target, value, reader);
    }
    static void Write(const std::string& value, JsonWriter& writer) {
        writer.Write(std::string_view(value));
    }
};

template <>
struct JsonForm<bool> {
    static void Read(bool& target, const JsonValue& value, JsonReader& reader) {
        JsonParts::ReadFlag(target, value, reader);
    }
    static void Write(bool value, JsonWriter& writer) { writer.Write(value); }
};

template <std::signed_integral T>
struct JsonForm<T> {
    static void Read(T& target, const JsonValue& value, JsonReader& reader) {
        std::int64_t number = target;
        JsonParts::ReadInteger(number, std::numeric_limits<T>::min(), std::numeric_limits<T>::max(),
                               value, reader);
        target = static_cast<T>(number);
    }
    static void Write(T value, JsonWriter& writer) {
        writer.Write(static_cast<std::int64_t>(value));
    }
};

template <std::unsigned_integral T>
struct JsonForm<T> {
    static void Read(T& target, const JsonValue& value, JsonReader& reader) {
        std::uint64_t number = target;
        JsonParts::ReadUnsigned(number, std::numeric_limits<T>::max(), value, reader);
        target = static_cast<T>(number);
    }
    static void Write(T value, JsonWriter& writer) {
        writer.Write(static_cast<std::uint64_t>(value));
    }
};

template <std::floating_point T>
struct JsonForm<T> {
    static void Read(T& target, const JsonValue& value, JsonReader& reader) {
        double number = target;
        JsonParts::ReadNumber(number, std::numeric_limits<T>::max(), value, reader);
        target = static_cast<T>(number);
    }
    static void Write(T value, JsonWriter& writer) { writer.Write(value); }
};

/// Read by name in any letter case, or by number; written as a number.
template <class E>
    requires std::is_enum_v<E>
struct JsonForm<E> {
    using Number = std::underlying_type_t<E>;
    static_assert(std::in_range<std::int64_t>(std::numeric_limits<Number>::max()));

    static void Read(E& target, const JsonValue& value, JsonReader& reader) {
        auto number = static_cast<std::int64_t>(target);
        JsonParts::ReadEnum(number, EnumEntries<E>(), std::numeric_limits<Number>::min(),
                            std::numeric_limits<Number>::max(), value, reader);
        target = static_cast<E>(number);
    }
    static void Write(E value, JsonWriter& writer) {
        writer.Write(static_cast<std::int64_t>(value));
    }
};

/// Null is no value.
template <class T>
struct JsonForm<std::optional<T>> {
    static void Read(std::optional<T>& target, const JsonValue& value, JsonReader& reader) {
        if (JsonParts::IsNull(value)) return target.reset();
        if (!target) target.emplace();
        ReadJson(*target, value, reader);
    }
    static void Write(const std::optional<T>& value, JsonWriter& writer) {
        if (!value) return writer.Null();
        WriteJson(*value, writer);
    }
};

/// Replaced as a whole.
template <class T>
struct JsonForm<std::vector<T>> {
    static void Read(std::vector<T>& target, const JsonValue& value, JsonReader& reader) {
        target.clear();
        JsonParts::ReadList(&target, Add, JsonTypeOf<T>(), value, reader);
    }
    static void Write(const std::vector<T>& values, JsonWriter& writer) {
        writer.BeginArray();
        for (const T& value : values)
            WriteJson(value, writer);
        writer.EndArray();
    }

private:
    static void* Add(void* list, std::size_t index, std::size_t count) {
        auto& values = *static_cast<std::vector<T>*>(list);
        if (index == 0) values.reserve(count);
        return &values.emplace_back();
    }
};
template <>
struct JsonForm<std::vector<bool>> {
    static void Read(std::vector<bool>& target, const JsonValue& value, JsonReader& reader);
    static void Write(const std::vector<bool>& values, JsonWriter& writer);
};

template <class T, std::size_t N>
struct JsonForm<std::array<T, N>> {
    static void Read(std::array<T, N>& target, const JsonValue& value, JsonReader& reader) {
        if (!JsonParts::IsNull(value) && JsonParts::CountElements(value) != N)
            reader.Fail("a list of " + std::to_string(N), value);
        JsonParts::ReadList(&target, At, JsonTypeOf<T>(), value, reader);
    }
    static void Write(const std::array<T, N>& values, JsonWriter& writer) {
        writer.BeginArray();
        for (const T& value : values)
            WriteJson(value, writer);
        writer.EndArray();
    }

private:
    static void* At(void* list, std::size_t index, std::size_t count) {
        return &(*static_cast<std::array<T, N>*>(list))[index];
    }
};

/// A map's key as the name of a member.
template <class K>
struct JsonKey {
    static std::optional<K> Parse(std::string_view text) {
        if constexpr (std::is_enum_v<K>) {
            return Fit<std::underlying_type_t<K>>(JsonParts::ParseEnum(text, EnumEntries<K>()));
        } else if constexpr (std::signed_integral<K>) {
            return Fit<K>(JsonParts::ParseInteger(text));
        } else if constexpr (std::unsigned_integral<K>) {
            return Fit<K>(JsonParts::ParseUnsigned(text));
        } else {
            return K(text);
        }
    }
    static std::string Text(const K& key) {
        if constexpr (std::is_enum_v<K>) {
            return EnumName(key);
        } else if constexpr (std::integral<K>) {
            return std::to_string(key);
        } else {
            return std::string(key);
        }
    }

private:
    template <class Number, class N>
    static std::optional<K> Fit(std::optional<N> number) {
        if (!number || !std::in_range<Number>(*number)) return std::nullopt;
        return static_cast<K>(*number);
    }
};

/// Filled in place and in the text's order; the value of a key that was there is replaced.
template <class K, class V>
struct JsonForm<OrderedMap<K, V>> {
    static void Read(OrderedMap<K, V>& target, const JsonValue& value, JsonReader& reader) {
        if (JsonParts::IsNull(value)) return target.Clear();
        JsonParts::ReadMap(&target, Add, JsonTypeOf<V>(), value, reader);
    }
    static void Write(const OrderedMap<K, V>& map, JsonWriter& writer) {
        writer.BeginObject();
        for (const auto& [key, value] : map) {
            writer.Member(JsonKey<K>::Text(key));
            WriteJson(value, writer);
        }
        writer.EndObject();
    }

private:
    static void* Add(void* map, std::string_view text) {
        const std::optional<K> key = JsonKey<K>::Parse(text);
        if (!key) return nullptr;
        V& value = (*static_cast<OrderedMap<K, V>*>(map))[*key];
        value = V();
        return &value;
    }
};

/// One class that a row can become.
template <class Base>
struct JsonKind {
    std::string_view Name;  // as in the row's "Type", in exact letter case
    const std::type_info* Info;
    std::unique_ptr<Base> (*Make)();
    void* (*Record)(Base& row);
    std::span<const JsonParts::Member> Members;
};
template <class T, class Base>
JsonKind<Base> MakeJsonKind(std::string_view name) {
    return {name, &typeid(T), []() -> std::unique_ptr<Base> { return std::make_unique<T>(); },
            [](Base& row) -> void* { return &static_cast<T&>(row); }, JsonParts::MemberTable<T>};
}

/// Specialise this for a class whose rows choose their own class by their "Type". The table is
/// closed: no text from outside ever names a class.
///     static constexpr std::string_view Name = "Reward";  // for messages
///     static std::span<const JsonKind<Reward>> Table();
template <class Base>
struct JsonKinds;

/// Null is no record.
template <class Pointer, class T>
struct JsonPointerForm {
    static constexpr bool HasKinds = requires { JsonKinds<T>::Table(); };

    static void Read(Pointer& target, const JsonValue& value, JsonReader& reader) {
        if (JsonParts::IsNull(value)) return target.reset();
        if constexpr (HasKinds) {
            const std::string_view type = JsonParts::ReadRowType(value, reader);
            for (const JsonKind<T>& kind : JsonKinds<T>::Table()) {
                if (kind.Name != type) continue;
                target = kind.Make();
                return JsonParts::ReadRow(kind.Record(*target), kind.Members, value, reader);
            }
            reader.Fail("Unknown " + std::string(JsonKinds<T>::Name) +
                        " Type: " + std::string(type));
        } else {
            if (!target) target = std::make_unique<T>();
            ReadJson(*target, value, reader);
        }
    }
    static void Write(const Pointer& value, JsonWriter& writer) {
        if (!value) return writer.Null();
        if constexpr (HasKinds) {
            T& row = *value;
            for (const JsonKind<T>& kind : JsonKinds<T>::Table())
                if (*kind.Info == typeid(row))
                    return JsonParts::WriteRow(kind.Name, kind.Record(row), kind.Members, writer);
            JsonParts::FailWriting(typeid(row));
        } else {
            WriteJson(*value, writer);
        }
    }
};
template <class T>
struct JsonForm<std::unique_ptr<T>> : JsonPointerForm<std::unique_ptr<T>, T> {};
template <class T>
struct JsonForm<std::shared_ptr<T>> : JsonPointerForm<std::shared_ptr<T>, T> {};

}  // namespace Engine
