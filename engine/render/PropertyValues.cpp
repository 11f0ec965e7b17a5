#include "engine/render/PropertyValues.h"

#include <algorithm>

namespace Engine {

std::optional<float> PropertyValues::Number(std::string_view name) const {
    const Entry* entry = Find(name);
    return entry && !entry->IsColor ? std::optional(entry->Value.R) : std::nullopt;
}

std::optional<Color> PropertyValues::Shade(std::string_view name) const {
    const Entry* entry = Find(name);
    return entry && entry->IsColor ? std::optional(entry->Value) : std::nullopt;
}

void PropertyValues::Clear() {
    if (_entries.empty()) return;
    _entries.clear();
    ++_revision;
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
        if (entry->Value == value && entry->IsColor == isColor) return;
        entry->Value = value;
        entry->IsColor = isColor;
    }
    ++_revision;
}

}  // namespace Engine
