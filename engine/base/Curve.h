#pragma once

#include <vector>

#include "engine/base/Json.h"

namespace Engine {

/// A value over some quantity, most often time: cubic between its keys, held outside them.
///
/// Files list the keys. Two numbers a key are enough for a curve that runs smoothly through them
/// and never beyond; a third is the slope there, a fourth the slope on the way out.
///
///     "TorqueCurve": [[0, 0.4], [6000, 1], [9000, 0.7]]
class Curve {
public:
    /// Slopes are in value per time. An infinite one holds the earlier value up to the next key.
    struct Key {
        float Time = 0;
        float Value = 0;
        float SlopeIn = 0;
        float SlopeOut = 0;

        friend bool operator==(const Key& a, const Key& b) = default;
    };

    Curve() = default;
    explicit Curve(std::vector<Key> keys);
    /// 3t² − 2t³ from 0 to 1.
    static Curve Smooth();
    static Curve Straight(float fromTime, float fromValue, float toTime, float toValue);

    /// 0 without keys.
    float At(float time) const;

    const std::vector<Key>& Keys() const { return _keys; }
    /// They are put in order of time.
    void SetKeys(std::vector<Key> keys);

    friend bool operator==(const Curve& a, const Curve& b) = default;

private:
    std::vector<Key> _keys;
};

template <>
struct JsonForm<Curve> {
    static void Read(Curve& target, const JsonValue& value, JsonReader& reader);
    static void Write(const Curve& value, JsonWriter& writer);
};

}  // namespace Engine
