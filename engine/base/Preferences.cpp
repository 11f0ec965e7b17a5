/*
 * Loads a JSON object of integers and texts into a sorted map when constructed, answers lookups
 * from memory and writes the whole map back on Flush. Store, Delete and DeleteAll raise
 * _hasChanged when the contents differ, and Flush does nothing without it. Read fills the map
 * entry by entry and may throw halfway, so the constructor cleans up after it.
 */
#include "engine/base/Preferences.h"

#include <fmt/format.h>

#include <memory>
#include <utility>

#include "engine/base/DataFolder.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Log.h"

namespace Engine {
namespace {

// Gives the tail of the constructor's log line. It runs while another exception is being handled,
// so a failure to set the file aside becomes text here instead of leaving the constructor.
std::string KeepUnreadable(const std::filesystem::path& file) {
    try {
        return "the old ones are kept as " + Files::SetAside(file).string();
    } catch (...) {
        return Describe(std::current_exception());
    }
}

}  // namespace

Preferences::Preferences(std::filesystem::path file) : _file(std::move(file)) {
    if (!Files::Exists(_file)) return;
    try {
        Read();
    } catch (...) {
        // Entries read before the failure are dropped too, so the result is the whole file or
        // nothing.
        _values.clear();
        const std::string reason = Describe(std::current_exception());
        Log::Error(fmt::format("{}: {}; the preferences start empty, {}", _file.string(), reason,
                               KeepUnreadable(_file)));
    }
}

Preferences& Preferences::Shared() {
    static std::unique_ptr<Preferences> shared;
    static std::string folder;
    // A test that sets another data folder gets other preferences with it. Some are asked for in
    // every frame, so this compares texts and puts no path together.
    if (!shared || folder != DataFolder::Path().native()) {
        folder = DataFolder::Path().native();
        // This destroys the former object, so a reference from an earlier call must not be kept
        // across a change of folder.
        shared = std::make_unique<Preferences>(DataFolder::Path() / "Preferences.json");
    }
    return *shared;
}

int Preferences::Integer(std::string_view key, int byDefault) const {
    const auto found = _values.find(key);
    // get_if gives null for the other type, so a text under this key yields the default and
    // doesn't throw.
    const int* value = found == _values.end() ? nullptr : std::get_if<int>(&found->second);
    return value ? *value : byDefault;
}

std::string Preferences::Text(std::string_view key, std::string_view byDefault) const {
    const auto found = _values.find(key);
    const auto* value = found == _values.end() ? nullptr : std::get_if<std::string>(&found->second);
    return value ? *value : std::string(byDefault);
}

void Preferences::Delete(std::string_view key) {
    const auto found = _values.find(key);
    if (found == _values.end()) return;
    _values.erase(found);
    _hasChanged = true;
}

void Preferences::DeleteAll() {
    // The |= keeps an earlier unsaved change: after deleting the last key, the map is empty but
    // the file is still out of date.
    _hasChanged |= !_values.empty();
    _values.clear();
}

void Preferences::Flush() {
    if (!_hasChanged) return;
    JsonWriter writer;
    writer.BeginObject();
    for (const auto& [key, value] : _values) {
        writer.Member(key);
        std::visit([&](const auto& plain) { WriteJson(plain, writer); }, value);
    }
    writer.EndObject();
    try {
        Files::Write(_file, writer.Take());
        // Cleared only once the write has returned; after a failure the flag stays up for the next
        // flush.
        _hasChanged = false;
    } catch (...) {
        Log::Exception("the preferences are not saved yet", std::current_exception());
    }
}

void Preferences::Read() {
    const auto values = FromJson<OrderedMap<std::string, JsonValue>>(Files::Read(_file));
    for (const auto& [key, value] : values) {
        if (value.is_string()) {
            _values[key] = std::string(value.get_string());
        } else {
            // Whatever isn't a text has to read as an int; an exception from here makes the
            // constructor discard the entire file.
            JsonReader reader;
            const JsonReader::Step step(reader, key);
            int number = 0;
            ReadJson(number, value, reader);
            _values[key] = number;
        }
    }
}

void Preferences::Store(std::string_view key, Value value) {
    // A new place starts as the integer 0, the variant's first alternative. Without isNew, setting
    // a new key to 0 would look like no change and would not be saved.
    const auto [place, isNew] = _values.try_emplace(std::string(key));
    if (!isNew && place->second == value) return;
    place->second = std::move(value);
    _hasChanged = true;
}

}  // namespace Engine
