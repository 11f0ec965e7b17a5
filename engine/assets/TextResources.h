#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// Texts that come with the game, under content/resources/.
class TextResources {
public:
    struct Text {
        std::string Name;  // "BALANCING", or "Profanity/en" in a folder
        std::string Content;
    };

    /// By exact name; none when it is missing. A byte-order mark is dropped.
    static std::optional<std::string> Read(std::string_view name);
    /// All in a folder and below it, by name.
    static std::vector<Text> ReadFolder(std::string_view folder);

    using Texts = std::map<std::string, std::string, std::less<>>;
    /// For tests: `Read` finds these first, until others take their place.
    static void Replace(Texts texts);
};

}  // namespace Engine
