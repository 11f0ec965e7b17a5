#pragma once

#include <optional>

#include "engine/base/Characters.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/JsonParse.h"

namespace Orvane {

/// A value that a remote table may leave open. It stands there as a text: an empty one and null are
/// no value.
template <class E>
struct NullableEnum : std::optional<E> {
    using std::optional<E>::optional;

    // That of the base takes another type for a plain value, and then none differs from none.
    friend bool operator==(const NullableEnum& a, const NullableEnum& b) {
        return a.has_value() == b.has_value() && (!a || *a == *b);
    }
    friend bool operator==(const NullableEnum& a, E b) { return a.has_value() && *a == b; }
};

}  // namespace Orvane

template <class E>
struct Engine::JsonForm<Orvane::NullableEnum<E>> {
    static void Read(Orvane::NullableEnum<E>& target, const JsonValue& value, JsonReader&) {
        target.reset();
        if (value.is_null()) return;
        if (!value.is_string())
            throw Error(std::string("Unexpected token ").append(to_string(value.kind())));
        const std::string_view name = value.get_string();
        if (Trim(name).empty()) return;
        const auto parsed = JsonParts::ParseEnum(name, EnumEntries<E>());
        if (!parsed) throw Error(std::string("Invalid enum value: ").append(name));
        target.emplace(static_cast<E>(*parsed));
    }
    static void Write(const Orvane::NullableEnum<E>& value, JsonWriter& writer) {
        if (!value) return writer.Null();
        writer.Write(std::string_view(EnumName(*value)));
    }
};
