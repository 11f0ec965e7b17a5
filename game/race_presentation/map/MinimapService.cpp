/*
 * Loads the map's picture when registered, keeps the lists of what the map shows, and converts
 * places for both of its scales.
 */
#include "game/race_presentation/map/MinimapService.h"

#include <algorithm>

#include "game/race/parties/IPartyService.h"
#include "game/race_presentation/map/MinimapHelper.h"

namespace Orvane::Race::Minimap {

Engine::Task<> MinimapService::OnRegistered() {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    // Without a party the picture stays empty. Until the loading is done, it is empty as well.
    if (party) _mapTexture = co_await party->GetTrack()->GetTrackPathSprite();
}

Engine::Task<> MinimapService::OnUnregistered() {
    _vehicles.clear();
    return {};
}

void MinimapService::RegisterVehicle(Vehicle::RacingVehicle& vehicle) {
    // Vehicles are compared by address, but icons by name, position and picture, so an equal copy
    // is enough to remove an icon.
    if (std::ranges::find(_vehicles, &vehicle, &Engine::Ref<Vehicle::RacingVehicle>::Get) ==
        _vehicles.end())
        _vehicles.emplace_back(&vehicle);
}

void MinimapService::UnregisterVehicle(Vehicle::RacingVehicle& vehicle) {
    std::erase_if(_vehicles, [&](const auto& listed) { return listed.Get() == &vehicle; });
}

void MinimapService::RegisterIcon(const MinimapIcon& icon) {
    if (std::ranges::find(_staticIcons, icon) == _staticIcons.end()) _staticIcons.push_back(icon);
}

void MinimapService::UnregisterIcon(const MinimapIcon& icon) {
    std::erase(_staticIcons, icon);
}

Engine::Vector2 MinimapService::ToPixel(Engine::Vector3 world, float size) const {
    // The picture's size is needed for the scale, so without one every place gives the default
    // vector.
    if (!_mapTexture) return {};
    return MinimapHelper::WorldToPixel(world, _mapTexture->Width, _mapTexture->Height, size,
                                       _rotation);
}

}  // namespace Orvane::Race::Minimap
