/*
 * Keeps a short list of named numbers and colours and carries it to and from JSON. Both public
 * setters end in the private Set, which looks the name up through Find and overwrites or appends.
 * A real change takes a fresh revision from one counter that all sets share, so a holder can
 * compare revisions instead of values.
 */
#include "engine/render/PropertyValues.h"

#include <algorithm>

#include "engine/base/JsonParse.h"

namespace Engine {

std::optional<float> PropertyValues::Number(std::string_view name) const {
    const Entry* entry = Find(name);
    return entry && !entry->IsColor ? std::optional(entry->Value.R) : std::nullopt;
}

std::optional<Color> PropertyValues::Shade(std::string_view name) const {
    const Entry* entry = Find(name);
    return entry && entry->IsColor ? std::optional(entry->Value) : std::nullopt;
}

// A set that is already empty keeps its revision, so clearing it again does not look like a
// change.
void PropertyValues::Clear() {
    if (_entries.empty()) return;
    _entries.clear();
    _revision = NextRevision();
}

// The first number given is 1, which leaves 0 to sets that were never changed.
std::uint32_t PropertyValues::NextRevision() {
    static std::uint32_t last = 0;
    return ++last;
}

const PropertyValues::Entry* PropertyValues::Find(std::string_view name) const {
    const auto found = std::ranges::find(_entries, name, &Entry::Name);
    return found == _entries.end() ? nullptr : &*found;
}

void PropertyValues::Set(std::string_view name, Color value, bool isColor) {
    auto* entry = const_cast<Entry*>(Find(name));
    if (!entry) {
        _entries.push_back({std::string(name), isColor, value});
    } else {
        // Writing the same value again keeps the revision. The kind is compared too, because the
        // number 1 and the colour {1, 0, 0, 0} are stored alike.
        if (entry->Value == value && entry->IsColor == isColor) return;
        entry->Value = value;
        entry->IsColor = isColor;
    }
    _revision = NextRevision();
}

void JsonForm<PropertyValues>::Read(PropertyValues& target, const JsonValue& value,
                                    JsonReader& reader) {
    // Reading replaces the whole set: names that the record lacks do not survive, and null leaves
    // it empty.
    target.Clear();
    if (value.is_null()) return;
    if (!value.is_object()) reader.Fail("a record", value);
    for (const auto& [name, entry] : value.get_object()) {
        const JsonReader::Step step(reader, name);
        if (entry.is_number()) {
            target.Set(name, JsonParts::ReadFloat(entry, reader));
            continue;
        }
        Color color;
        ReadJson(color, entry, reader);
        target.Set(name, color);
    }
}

void JsonForm<PropertyValues>::Write(const PropertyValues& value, JsonWriter& writer) {
    writer.BeginObject();
    for (const PropertyValues::Entry& entry : value.All()) {
        writer.Member(entry.Name);
        // A number goes out as R alone, so that Read takes it for a number again and not for a
        // colour.
        if (entry.IsColor)
            WriteJson(entry.Value, writer);
        else
            WriteJson(entry.Value.R, writer);
    }
    writer.EndObject();
}

}  // namespace Engine
