#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Engine {

/// The texts of one language by key, put together from the files of all rooms.
class StringTable {
public:
    StringTable() = default;
    /// Tells of the language itself and has no texts.
    static constexpr std::string_view LanguageFile = "Language.json";

    /// Reads every other file of the folder. A broken one is logged, and so is a key that two files
    /// hold; the rest stands.
    explicit StringTable(const std::filesystem::path& folder);

    /// None when there is no such key.
    const std::string* Find(std::string_view key) const;
    /// Takes over what only the other table has, and returns those keys in order.
    std::vector<std::string> FillFrom(const StringTable& other);

private:
    struct Hash : std::hash<std::string_view> {
        using is_transparent = void;
    };

    void Read(const std::filesystem::path& file);

    std::unordered_map<std::string, std::string, Hash, std::equal_to<>> _texts;
};

}  // namespace Engine
