/*
 * Merges the JSON files of a folder into one table of texts, and can fill its gaps from a second
 * table. Whichever text is stored first under a key stays, both between files and between tables.
 */
#include "engine/assets/StringTable.h"

#include <fmt/format.h>

#include <algorithm>
#include <exception>

#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Log.h"

namespace Engine {

StringTable::StringTable(const std::filesystem::path& folder) {
    for (const std::filesystem::path& file : Files::List(folder)) {
        if (file.extension() != ".json" || file.filename() == LanguageFile) continue;
        try {
            Read(file);
        } catch (...) {
            // Caught per file, so one broken file doesn't stop the others from loading.
            Log::Error(fmt::format("{}: {}", file.string(), Describe(std::current_exception())));
        }
    }
}

// The pointer belongs to the table and survives later insertions, since the map's elements don't
// move when it grows.
const std::string* StringTable::Find(std::string_view key) const {
    const auto found = _texts.find(key);
    return found == _texts.end() ? nullptr : &found->second;
}

std::vector<std::string> StringTable::FillFrom(const StringTable& other) {
    std::vector<std::string> missing;
    for (const auto& [key, text] : other._texts)
        if (_texts.try_emplace(key, text).second) missing.push_back(key);
    std::ranges::sort(missing);
    return missing;
}

void StringTable::Read(const std::filesystem::path& file) {
    OrderedMap<std::string, std::string> texts;
    JsonReader reader;
    // Parsed into a local map first, so a file that fails here adds no texts.
    ReadJson(texts, ParseContent(Files::Read(file)), reader);
    for (const auto& [key, text] : texts) {
        if (_texts.try_emplace(key, text).second) continue;
        Log::Error(fmt::format("{}: another file has a text for \"{}\" too", file.string(), key));
    }
}

}  // namespace Engine
