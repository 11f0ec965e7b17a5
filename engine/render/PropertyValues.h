#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/JsonForms.h"

namespace Engine {

/// Numbers and colours by the name of the surface property that they set, "_BaseColor". Renderers
/// carry one to override their materials.
class PropertyValues {
public:
    struct Entry {
        std::string Name;
        bool IsColor = false;
        Color Value;  // a number stands in R
    };

    bool IsEmpty() const { return _entries.empty(); }
    bool Has(std::string_view name) const { return Find(name) != nullptr; }
    std::optional<float> Number(std::string_view name) const;
    std::optional<Color> Shade(std::string_view name) const;

    void Set(std::string_view name, float value) { Set(name, {value, 0, 0, 0}, false); }
    void Set(std::string_view name, Color value) { Set(name, value, true); }
    void Clear();

    const std::vector<Entry>& All() const { return _entries; }
    /// Another one after every change. Two sets share one only if the values are the same.
    std::uint32_t Revision() const { return _revision; }

private:
    const Entry* Find(std::string_view name) const;
    void Set(std::string_view name, Color value, bool isColor);
    static std::uint32_t NextRevision();

    std::vector<Entry> _entries;  // few, so a plain search is the fastest
    std::uint32_t _revision = 0;
};

/// A record of numbers and colours: { "_Gloss": 0.5, "_BaseColor": "#C0392B" }
template <>
struct JsonForm<PropertyValues> {
    static void Read(PropertyValues& target, const JsonValue& value, JsonReader& reader);
    static void Write(const PropertyValues& value, JsonWriter& writer);
};

}  // namespace Engine
