/*
 * Loads a bike's side view and team logo, both picked from their sheets by the bike's ID and not
 * by the asset names in its row.
 */
#include "game/tables/cards/BikeData.h"

#include <fmt/format.h>

#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/tables/Keys.h"

namespace Orvane::Bikes {
namespace {

// Bike 7 on the sheet "IMG_TEAMS" gives the address "IMG_TEAMS[7]".
Engine::Task<Engine::Share<Engine::Picture>> PictureOf(std::string_view atlas, std::uint16_t bike) {
    return Service::ServiceLocator::Current()
        .Need<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Engine::Picture>(fmt::format("{}[{}]", atlas, bike));
}

}  // namespace

Engine::Task<Engine::Share<Engine::Picture>> BikeData::GetSidePictureAsync() const {
    return PictureOf(Keys::ATLAS_BIKE_SIDE, ID);
}

Engine::Task<Engine::Share<Engine::Picture>> BikeData::GetTeamLogoAsync() const {
    return PictureOf(Keys::ATLAS_BIKE_TEAMS, ID);
}

}  // namespace Orvane::Bikes
