#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"

namespace Engine {

/// Pictures that belong together: those of a folder whose record names a sheet,
/// `{ "Sheet": "TEAMS" }`. Each is an asset of its own, "TEAMS[Falcon]"; the sheet "TEAMS" tells
/// which there are.
class SpriteSheet final : public Asset {
public:
    static constexpr std::string_view Kind = "SpriteSheet";

    explicit SpriteSheet(std::vector<std::string> names) : _names(std::move(names)) {}

    /// Of its sprites, in alphabetical order.
    const std::vector<std::string>& Names() const { return _names; }
    static std::string AddressOf(std::string_view sheet, std::string_view name);

private:
    std::vector<std::string> _names;
};

}  // namespace Engine
