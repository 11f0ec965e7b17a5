/*
 * Keeps a list that pairs each bike with its marker on one map, and passes types, places and dots
 * on to the markers. An entry whose bike or marker is gone stays in the list and is skipped.
 */
#include "game/race_presentation/map/MapMarkers.h"

#include "game/core/events/EventBus.h"
#include "game/race_presentation/hud/PlacesShownEvent.h"
#include "game/race_presentation/hud/RiderNumber.h"

namespace Orvane::Race {

MinimapIconController& MapMarkers::Add(const Engine::Template& marker, Engine::Object& parent,
                                       Vehicle::RacingVehicle& vehicle) {
    // A repeated call returns the marker there is, and leaves its parent and look alone.
    if (MinimapIconController* const shown = Find(vehicle)) return *shown;
    MinimapIconController& icon = marker.Copy<MinimapIconController>(parent);
    icon.ShowType(vehicle.ParticipantType);
    _markers.push_back({&vehicle, &icon});
    return icon;
}

void MapMarkers::KeepApart(std::vector<Engine::Vector2>& places) {
    constexpr float Least = 38;
    constexpr int Rounds = 4;
    // Moving one pair apart can push either into a third, hence several rounds. They may not
    // settle a dense crowd; the next frame goes on from there.
    for (int round = 0; round < Rounds; ++round)
        for (std::size_t i = 0; i < places.size(); ++i)
            for (std::size_t j = 0; j < i; ++j) {
                const Engine::Vector2 way = places[i] - places[j];
                const float distance = way.Length();
                if (distance >= Least) continue;
                // Two markers in the same place have no direction between them, so one goes up and
                // the other down, which also avoids dividing by zero.
                const Engine::Vector2 direction =
                    distance > 0.01f ? way / distance : Engine::Vector2{0, 1};
                // Each takes half of what is missing: at a distance of 20, both move by 9 and end
                // 38 apart.
                places[i] = places[i] + direction * ((Least - distance) / 2);
                places[j] = places[j] - direction * ((Least - distance) / 2);
            }
}

void MapMarkers::StartPositions(Engine::Owner& owner) {
    ShowPositions();
    // The handler holds this object's address, so it must not move or go while the owner's
    // registration lasts.
    EventBus<UI::PlacesShownEvent>::Register(
        owner, [this](const UI::PlacesShownEvent&) { ShowPositions(); });
}

void MapMarkers::ShowAsDots(Parties::ParticipantType type, bool areDots) const {
    for (const Marker& marker : _markers)
        if (marker.Vehicle && marker.Icon && marker.Vehicle->ParticipantType == type)
            marker.Icon->ShowAsDot(areDots);
}

void MapMarkers::ShowPositions() const {
    for (const Marker& marker : _markers)
        if (marker.Vehicle && marker.Icon)
            marker.Icon->UpdatePositionText(UI::PlaceOf(*marker.Vehicle));
}

MinimapIconController* MapMarkers::Find(const Vehicle::RacingVehicle& vehicle) const {
    for (const Marker& marker : _markers)
        if (marker.Vehicle.Get() == &vehicle) return marker.Icon.Get();
    return nullptr;
}

}  // namespace Orvane::Race
