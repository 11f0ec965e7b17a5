#pragma once

#include <vector>

#include "engine/base/JsonForms.h"

namespace Engine {

/// Colours over a time from 0 to 1. Colour and opacity have keys of their own, sorted by time;
/// between keys both run evenly, outside the nearest key counts.
struct Gradient {
    struct ColorKey {
        float Time = 0;
        Color Value;  // its opacity does not count
        BOOST_DESCRIBE_CLASS(ColorKey, (), (Time, Value), (), ())
    };
    struct AlphaKey {
        float Time = 0;
        float Value = 1;
        BOOST_DESCRIBE_CLASS(AlphaKey, (), (Time, Value), (), ())
    };

    std::vector<ColorKey> ColorKeys;
    std::vector<AlphaKey> AlphaKeys;

    Gradient() = default;
    Gradient(Color from, Color to)
        : ColorKeys{{0, from}, {1, to}}, AlphaKeys{{0, from.A}, {1, to.A}} {}

    /// Spread evenly over the time.
    explicit Gradient(const std::vector<Color>& colors);

    bool IsEmpty() const { return ColorKeys.empty() && AlphaKeys.empty(); }
    /// White without keys.
    Color At(float time) const;

    BOOST_DESCRIBE_CLASS(Gradient, (), (ColorKeys, AlphaKeys), (), ())
};

/// ["#FFFFFF80", "#FFFFFF00"] spreads colours evenly; a record gives each key its time.
template <>
struct JsonForm<Gradient> {
    static void Read(Gradient& target, const JsonValue& value, JsonReader& reader);
    static void Write(const Gradient& value, JsonWriter& writer);
};

}  // namespace Engine
