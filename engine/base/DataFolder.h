#pragma once

#include <filesystem>
#include <string_view>

namespace Engine {

/// Where the game keeps what it writes. Fixed at start; a test sets a fresh one.
class DataFolder {
public:
    /// Absolute. Only valid once it has been set.
    static const std::filesystem::path& Path();
    /// Makes it absolute, and creates it when it is missing.
    static void Set(const std::filesystem::path& folder);

    /// Where desktops expect a program of this name to keep its data.
    static std::filesystem::path UsualFor(std::string_view program);

private:
    static std::filesystem::path _path;
};

}  // namespace Engine
