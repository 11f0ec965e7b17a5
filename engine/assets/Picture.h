#pragma once

#include <cstddef>
#include <filesystem>
#include <span>
#include <vector>

#include "engine/base/Counted.h"

namespace Engine {

/// A picture as files hold it: red, green, blue and alpha in a byte each, the top row first.
class Picture : public Counted {
public:
    int Width = 0;
    int Height = 0;
    std::vector<std::byte> Pixels;

    /// Throws an Error that names the file.
    static Picture Read(const std::filesystem::path& file);
    static Picture Decode(std::span<const std::byte> file, const std::string& name);
    /// As PNG.
    void Write(const std::filesystem::path& file) const;

    /// What shows where a picture is missing: a plain chequered square.
    static Picture Placeholder();
};

}  // namespace Engine
