#pragma once

#include "game/tables/cards/IInventoryData.h"

namespace Orvane {

/// A picture that the player can choose for his profile. It is made from a sprite.
class TeamImageData : public IInventoryData {
public:
    void Initialize(std::uint16_t id, std::string spriteName) {
        ID = id;
        AssetName = std::move(spriteName);
    }
    std::string TeamImageAddress() const;

    DataType Type() const override { return DataType::PROFILE_PICTURE; }
    std::string GetDisplayName() const override { return "Generic.TeamImage"; }
    Engine::Task<Engine::Share<Engine::Picture>> GetSpriteAsync() const override;
};

}  // namespace Orvane
