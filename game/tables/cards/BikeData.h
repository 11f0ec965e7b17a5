#pragma once

#include <vector>

#include "game/tables/cards/IInventoryData.h"

namespace Orvane::Bikes {

/// A model of a bike, which is also the team that it belongs to. It has looks; its speed comes from
/// its parts.
class BikeData : public IInventoryData {
public:
    std::string SideAssetName;
    std::string TeamAssetName;
    std::string NameKey;
    std::string ModelNameKey;
    std::string VehiculeDataName;  // its shape
    std::string LiveryName;        // its colours and the riders'
    // "#RRGGBB".
    std::string Color;
    std::vector<std::string> MainMenuColors;
    std::vector<std::string> GarageWallsColors;
    std::vector<std::string> SubColors;

    DataType Type() const override { return DataType::BIKE; }
    std::string GetDisplayName() const override { return NameKey; }
    Engine::Task<Engine::Share<Engine::Picture>> GetSidePictureAsync() const;
    Engine::Task<Engine::Share<Engine::Picture>> GetTeamLogoAsync() const;

private:
    BOOST_DESCRIBE_CLASS(BikeData, (IInventoryData),
                         (SideAssetName, TeamAssetName, NameKey, ModelNameKey, VehiculeDataName,
                          LiveryName, Color, MainMenuColors, GarageWallsColors, SubColors),
                         (), ())
};

}  // namespace Orvane::Bikes
