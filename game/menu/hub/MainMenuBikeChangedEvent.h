#pragma once

#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/tables/cards/BikeDatabase.h"

namespace Orvane {

/// The menu's stages show another bike: the one that the player rides, or one that he tries on.
struct MainMenuBikeChangedEvent {
    std::uint16_t BikeID = 0;
    std::string VehiculeDataName;
    std::string LiveryName;
    // "#RRGGBB".
    std::vector<std::string> MainMenuColors;
    std::vector<std::string> GarageWallsColors;
    std::string Color;
    std::vector<std::string> SubColors;

    /// The one that his team rides; without a choice it rides the first.
    static std::shared_ptr<Bikes::BikeData> BikeOfPlayer() {
        const std::uint16_t chosen = Record<AllTeamsData>().GetEquippedBike();
        const auto bikes = Bikes::BikeDatabase::GetInstance();
        if (const auto bike = bikes->Find(chosen)) return bike;
        return bikes->IsEmpty() ? nullptr : bikes->Items().front();
    }
    static MainMenuBikeChangedEvent Of(const Bikes::BikeData& bike) {
        return {.BikeID = bike.ID,
                .VehiculeDataName = bike.VehiculeDataName,
                .LiveryName = bike.LiveryName,
                .MainMenuColors = bike.MainMenuColors,
                .GarageWallsColors = bike.GarageWallsColors,
                .Color = bike.Color,
                .SubColors = bike.SubColors};
    }
};

}  // namespace Orvane
