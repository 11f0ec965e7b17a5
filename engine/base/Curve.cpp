/*
 * Evaluates a piecewise cubic curve from keys held in order of time, and reads and writes it as
 * rows of numbers. SetKeys does the sorting that At relies on for its binary search. Reading sets
 * the keys twice: once to sort them, then again with slopes worked out from their sorted
 * neighbours.
 */
#include "engine/base/Curve.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

// The harmonic mean of the slopes on both sides, flat at tops, bottoms and ends: the curve then
// stays between its keys.
float SmoothSlope(const std::vector<Curve::Key>& keys, std::size_t i) {
    if (i == 0 || i + 1 == keys.size()) return 0;
    const auto slope = [&](std::size_t from) {
        const float span = keys[from + 1].Time - keys[from].Time;
        // Two keys at the same time count as flat, which avoids a division by zero.
        return span > 0 ? (keys[from + 1].Value - keys[from].Value) / span : 0;
    };
    const float before = slope(i - 1);
    const float after = slope(i);
    // Slopes of 1 and 3 give 2 * 3 / 4 = 1.5. A positive product means equal signs, so the sum
    // cannot be 0.
    return before * after > 0 ? 2 * before * after / (before + after) : 0;
}

}  // namespace

Curve::Curve(std::vector<Key> keys) {
    SetKeys(std::move(keys));
}

Curve Curve::Smooth() {
    return Curve({{0, 0, 0, 0}, {1, 1, 0, 0}});
}

Curve Curve::Straight(float fromTime, float fromValue, float toTime, float toValue) {
    const float slope = toTime != fromTime ? (toValue - fromValue) / (toTime - fromTime) : 0;
    return Curve({{fromTime, fromValue, slope, slope}, {toTime, toValue, slope, slope}});
}

void Curve::SetKeys(std::vector<Key> keys) {
    _keys = std::move(keys);
    // Stable, so keys at the same time keep their given order. Between the ends, At takes the last
    // of them from that time on, which makes a jump.
    std::stable_sort(_keys.begin(), _keys.end(),
                     [](const Key& a, const Key& b) { return a.Time < b.Time; });
}

float Curve::At(float time) const {
    if (_keys.empty()) return 0;
    // Written as a negation so that NaN also ends here and never reaches the search.
    if (!(time > _keys.front().Time)) return _keys.front().Value;
    if (time >= _keys.back().Time) return _keys.back().Value;

    // The checks above leave a key on each side, with a.Time <= time < b.Time, so the span is
    // above 0.
    const auto after = std::upper_bound(_keys.begin(), _keys.end(), time,
                                        [](float t, const Key& key) { return t < key.Time; });
    const Key& a = *(after - 1);
    const Key& b = *after;
    // An infinite slope would spoil the sum below, so it is turned into a step here.
    if (!std::isfinite(a.SlopeOut) || !std::isfinite(b.SlopeIn)) return a.Value;

    const float span = b.Time - a.Time;
    const float t = (time - a.Time) / span;
    const float t2 = t * t;
    const float t3 = t2 * t;
    // Slopes are per unit of time while t runs from 0 to 1, hence the factor span. Smooth() at
    // 0.25 gives 3 * 0.0625 - 2 * 0.015625 = 0.15625.
    return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.SlopeOut +
           (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.SlopeIn;
}

void JsonForm<Curve>::Read(Curve& target, const JsonValue& value, JsonReader& reader) {
    std::vector<std::vector<float>> rows;
    ReadJson(rows, value, reader);
    std::vector<Curve::Key> keys;
    for (const std::vector<float>& row : rows) {
        if (row.size() < 2 || row.size() > 4)
            reader.Fail("a key is [time, value], with up to two slopes");
        // With three numbers, row.back() is row[2], so one slope serves both sides.
        keys.push_back(
            {row[0], row[1], row.size() > 2 ? row[2] : 0, row.size() > 2 ? row.back() : 0});
    }
    target.SetKeys(keys);
    // The slopes that nobody wrote follow from the neighbours.
    keys = target.Keys();
    for (const std::vector<float>& row : rows) {
        if (row.size() != 2) continue;
        // The rows are still in file order and the keys are sorted, so they are matched by time.
        // For [0, 0.4], [6000, 1], [9000, 0.7] the slopes around the middle key differ in sign,
        // and it becomes flat.
        for (std::size_t i = 0; i < keys.size(); ++i)
            if (keys[i].Time == row[0]) keys[i].SlopeIn = keys[i].SlopeOut = SmoothSlope(keys, i);
    }
    target.SetKeys(std::move(keys));
}

void JsonForm<Curve>::Write(const Curve& value, JsonWriter& writer) {
    std::vector<std::vector<float>> rows;
    // All four numbers are written, so slopes that were worked out come back as given ones.
    for (const Curve::Key& key : value.Keys())
        rows.push_back({key.Time, key.Value, key.SlopeIn, key.SlopeOut});
    WriteJson(rows, writer);
}

}  // namespace Engine
