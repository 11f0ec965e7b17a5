#pragma once

#include "engine/base/Json.h"
#include "engine/base/Vector2.h"

namespace Engine {

/// A point of a rectangle in shares from its bottom left. Files say "top", "bottom left", "center",
/// or [x, y].
struct Placing {
    Vector2 Share{0.5f, 0.5f};

    friend bool operator==(const Placing&, const Placing&) = default;
};

/// Margins. Files give one number, [across, along] or [left, top, right, bottom].
struct Insets {
    float Left = 0;
    float Top = 0;
    float Right = 0;
    float Bottom = 0;

    Vector2 BottomLeft() const { return {Left, Bottom}; }
    Vector2 TopRight() const { return {Right, Top}; }
    friend bool operator==(const Insets&, const Insets&) = default;
};

template <>
struct JsonForm<Placing> {
    static void Read(Placing& target, const JsonValue& value, JsonReader& reader);
    static void Write(const Placing& value, JsonWriter& writer);
};
template <>
struct JsonForm<Insets> {
    static void Read(Insets& target, const JsonValue& value, JsonReader& reader);
    static void Write(const Insets& value, JsonWriter& writer);
};

}  // namespace Engine
