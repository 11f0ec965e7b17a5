#include "game/race_presentation/map/MapMarkers.h"

namespace Orvane::Race {

namespace {

constexpr float RefreshSeconds = 0.5f;
constexpr int WithoutEnd = -1;

}  // namespace

void MapMarkers::Add(const Engine::Template& marker, Engine::Object& parent,
                     Vehicle::RacingVehicle& vehicle) {
    if (Find(vehicle)) return;
    MinimapIconController& icon = marker.Copy<MinimapIconController>(parent);
    icon.ShowType(vehicle.ParticipantType);
    _markers.push_back({&vehicle, &icon});
}

void MapMarkers::StartPositions(Engine::Owner& owner) {
    _updateTimer = Engine::MakeShare<Timer::LoopingTimer>(owner, RefreshSeconds, WithoutEnd);
    _updateTimer->OnCycleCompleted.Add(owner, [this] { ShowPositions(); });
    _updateTimer->Start();
    ShowPositions();
}

void MapMarkers::ShowPositions() const {
    for (const Marker& marker : _markers)
        if (marker.Vehicle && marker.Icon)
            marker.Icon->UpdatePositionText(marker.Vehicle->CurrentPosition());
}

MinimapIconController* MapMarkers::Find(const Vehicle::RacingVehicle& vehicle) const {
    for (const Marker& marker : _markers)
        if (marker.Vehicle.Get() == &vehicle) return marker.Icon.Get();
    return nullptr;
}

}  // namespace Orvane::Race
