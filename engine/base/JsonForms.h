#pragma once

// How the engine's plain types stand in JSON.

#include "engine/base/Color.h"
#include "engine/base/DateTime.h"
#include "engine/base/Json.h"
#include "engine/base/Vector2.h"
#include "engine/base/Vector3.h"

namespace Engine {

/// [x, y], or a record of x and y.
template <>
struct JsonForm<Vector2> {
    static void Read(Vector2& target, const JsonValue& value, JsonReader& reader);
    static void Write(const Vector2& value, JsonWriter& writer);
};

/// [x, y, z], or a record of x, y and z.
template <>
struct JsonForm<Vector3> {
    static void Read(Vector3& target, const JsonValue& value, JsonReader& reader);
    static void Write(const Vector3& value, JsonWriter& writer);
};

/// A record of r, g, b and a; people may also write "#RRGGBB", "#RRGGBBAA" or a name.
template <>
struct JsonForm<Color> {
    static void Read(Color& target, const JsonValue& value, JsonReader& reader);
    static void Write(const Color& value, JsonWriter& writer);
};

/// ISO 8601: "Z" for UTC, the offset for local time, no zone for an unspecified kind.
template <>
struct JsonForm<DateTime> {
    static void Read(DateTime& target, const JsonValue& value, JsonReader& reader);
    static void Write(const DateTime& value, JsonWriter& writer);
};

/// "1.02:03:04.5000000": days and fractions only where there are any.
template <>
struct JsonForm<TimeSpan> {
    static void Read(TimeSpan& target, const JsonValue& value, JsonReader& reader);
    static void Write(TimeSpan value, JsonWriter& writer);
};

}  // namespace Engine
