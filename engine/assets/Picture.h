#pragma once

#include <cstddef>
#include <filesystem>
#include <span>
#include <string>
#include <vector>

#include "engine/assets/Asset.h"

namespace Engine {

/// A picture as files hold it: red, green, blue and alpha in a byte each, the top row first.
struct PictureFile {
    int Width = 0;
    int Height = 0;
    std::vector<std::byte> Pixels;

    /// Throws an Error that names the file.
    static PictureFile Read(const std::filesystem::path& path);
    static PictureFile Decode(std::span<const std::byte> bytes, const std::string& name);
    /// As PNG.
    void Write(const std::filesystem::path& path) const;
};

class Picture : public Asset, public PictureFile {
public:
    static constexpr std::string_view Kind = "Picture";

    explicit Picture(PictureFile file) : PictureFile(std::move(file)) {}

    /// What shows where a picture is missing: a plain chequered square.
    static const Share<Picture>& Placeholder();
};

}  // namespace Engine
