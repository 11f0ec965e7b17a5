/*
 * Reads a flag's file by its lower-case code, trims it to the solid part, halves it and keeps it
 * in a map that is never destroyed. Wrong codes and failed reads leave a placeholder there, so
 * later calls don't try the file again.
 */
#include "engine/ui/Flags.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>

#include "engine/assets/HalfPicture.h"
#include "engine/base/Characters.h"
#include "engine/base/Log.h"

namespace Engine {
namespace {

// The files have a clear margin and a shadow around the flag.
PictureFile WithoutMargin(const PictureFile& file) {
    const auto isSolid = [&](int x, int y) {
        // Only full alpha counts, so a half-clear shadow is cut off with the margin.
        return file.Pixels[static_cast<std::size_t>(y * file.Width + x) * 4 + 3] == std::byte{255};
    };
    // The bounds start inside out, and right and bottom are exclusive: solid columns 10 to 309
    // give 10 and 310, a width of 300. With no solid pixel left stays above right, and the file is
    // returned whole.
    int left = file.Width, right = 0, top = file.Height, bottom = 0;
    for (int y = 0; y < file.Height; ++y) {
        for (int x = 0; x < file.Width; ++x) {
            if (!isSolid(x, y)) continue;
            left = std::min(left, x);
            right = std::max(right, x + 1);
            top = std::min(top, y);
            bottom = std::max(bottom, y + 1);
        }
    }
    if (left >= right) return file;
    PictureFile flag{.Width = right - left, .Height = bottom - top};
    for (int y = top; y < bottom; ++y) {
        const auto row = file.Pixels.begin() + static_cast<std::ptrdiff_t>(y * file.Width) * 4;
        flag.Pixels.insert(flag.Pixels.end(), row + left * 4, row + right * 4);
    }
    return flag;
}

}  // namespace

Share<Picture> Flags::Of(std::string_view country) {
    static auto& flags = *new std::map<std::string, Share<Picture>>();
    const std::string code = ToLower(country);
    Share<Picture>& flag = flags[code];
    if (flag) return flag;
    // Stored before reading, so an exception leaves the placeholder in the map.
    flag = Picture::Placeholder();
    // Codes arrive from other players' records.
    const bool isCode = code.size() == 2 && IsLetter(static_cast<char32_t>(code[0])) &&
                        IsLetter(static_cast<char32_t>(code[1]));
    try {
        if (isCode)
            // None is shown wider than half of its file.
            flag = MakeShare<Picture>(HalfOf(WithoutMargin(
                PictureFile::Read(fmt::format("/usr/share/iso-flags-png-320x240/{}.png", code)))));
    } catch (const std::exception& problem) {
        Log::Warning(problem.what());
    }
    return flag;
}

}  // namespace Engine
