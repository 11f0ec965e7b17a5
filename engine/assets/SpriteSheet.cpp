/*
 * Registers the reader that lists a folder's PNG files as the sprite names of a sheet, and builds
 * the address of a single sprite.
 */
#include "engine/assets/SpriteSheet.h"

#include <algorithm>
#include <filesystem>

#include "engine/assets/Assets.h"

namespace Engine {
namespace {

Assets::Finish ReadSheet(const std::filesystem::path& folder) {
    std::vector<std::string> names;
    // Looks at the folder itself, not below it, and matches the extension exactly, so "A.PNG" is
    // passed over.
    for (const std::filesystem::directory_entry& entry :
         std::filesystem::directory_iterator(folder))
        if (entry.path().extension() == ".png") names.push_back(entry.path().stem().string());
    // Directory iteration has no set order.
    std::ranges::sort(names);
    return [names = std::move(names)] { return MakeShare<SpriteSheet>(names); };
}

const bool isSpriteSheetRegistered = Assets::Register(std::string(SpriteSheet::Kind), &ReadSheet);

}  // namespace

std::string SpriteSheet::AddressOf(std::string_view sheet, std::string_view name) {
    return std::string(sheet).append("[").append(name).append("]");
}

}  // namespace Engine
