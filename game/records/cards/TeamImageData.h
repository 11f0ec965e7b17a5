#pragma once

#include "game/records/inventory/IInventoryData.h"

namespace Orvane {

/// A picture that the player can choose for his profile. It is made from a sprite.
class TeamImageData : public IInventoryData {
public:
    void Initialize(std::uint16_t id, std::string spriteName) {
        ID = id;
        AssetName = std::move(spriteName);
    }
    std::string TeamImageAddress() const;
    /// With the first one everybody begins; the others come out of packs.
    static bool HasPlayer(std::uint16_t id);

    DataType Type() const override { return DataType::PROFILE_PICTURE; }
    std::string GetDisplayName() const override { return "Generic.TeamImage"; }
    Engine::Task<Engine::Share<Engine::Picture>> GetSpriteAsync() const override;
};

}  // namespace Orvane
