/*
 * Finds the colour at a time by running through two sorted key lists, one for colour and one for
 * opacity, and joining the results.
 */
#include "engine/base/Gradient.h"
#include "engine/base/JsonParse.h"

namespace Engine {
namespace {

float Lerp(float a, float b, float t) {
    return a + (b - a) * t;
}

template <class Key, class Value>
Value ValueAt(const std::vector<Key>& keys, float time, Value fallback) {
    if (keys.empty()) return fallback;
    if (time <= keys.front().Time) return keys.front().Value;
    for (std::size_t i = 1; i < keys.size(); ++i) {
        // Stops at the first key not before the time. Of two keys at the same time, the earlier
        // counts at that time and the later just after it, which makes a jump.
        if (time > keys[i].Time) continue;
        const float span = keys[i].Time - keys[i - 1].Time;
        // With keys at 0.2 and 0.6, time 0.3 lies a quarter of the way.
        return Lerp(keys[i - 1].Value, keys[i].Value,
                    span > 0 ? (time - keys[i - 1].Time) / span : 1);
    }
    return keys.back().Value;
}

}  // namespace

Gradient::Gradient(const std::vector<Color>& colors) {
    for (std::size_t i = 0; i < colors.size(); ++i) {
        // Three colours get 0, 0.5 and 1; a single one gets 0, without dividing by zero.
        const float time = colors.size() > 1 ? float(i) / float(colors.size() - 1) : 0;
        ColorKeys.push_back({time, colors[i]});
        AlphaKeys.push_back({time, colors[i].A});
    }
}

Color Gradient::At(float time) const {
    return ValueAt(ColorKeys, time, Color()).WithAlpha(ValueAt(AlphaKeys, time, 1.0f));
}

void JsonForm<Gradient>::Read(Gradient& target, const JsonValue& value, JsonReader& reader) {
    if (value.is_array()) {
        std::vector<Color> colors;
        ReadJson(colors, value, reader);
        target = Gradient(colors);
        return;
    }
    JsonParts::ReadRecord(&target, JsonParts::MemberTable<Gradient>, value, reader);
}

void JsonForm<Gradient>::Write(const Gradient& value, JsonWriter& writer) {
    JsonParts::WriteRecord(&value, JsonParts::MemberTable<Gradient>, writer);
}

}  // namespace Engine
