#pragma once

#include "game/core/constants/Keys.h"
#include "game/core/data/AtlasDatabase.h"

namespace Orvane {

/// A picture that the player can choose for his profile.
struct TeamImageData {
    std::uint16_t ID = 0;
    std::string AssetName;  // of the sprite

    void Initialize(std::uint16_t id, std::string spriteName) {
        ID = id;
        AssetName = std::move(spriteName);
    }
    std::string TeamImageAddress() const {
        return Engine::SpriteSheet::AddressOf(Keys::TEAM_IMAGE_ATLAS, AssetName);
    }
};

class TeamImageDatabase : public AtlasDatabase<TeamImageData, TeamImageDatabase> {
    std::string_view Key() const override { return Keys::TEAM_IMAGE_ATLAS; }
};

}  // namespace Orvane
