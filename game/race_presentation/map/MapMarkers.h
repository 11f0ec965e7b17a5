#pragma once

#include <algorithm>
#include <limits>

#include "engine/scene/Template.h"
#include "game/bike/vehicle/RacingVehicle.h"
#include "game/race_presentation/map/MinimapIconController.h"

namespace Orvane::Race {

/// The markers of bikes on one map.
class MapMarkers {
public:
    /// Later ones lie above earlier ones. A bike has one marker, which goes when its wreck does.
    MinimapIconController& Add(const Engine::Template& marker, Engine::Object& parent,
                               Vehicle::RacingVehicle& vehicle);
    /// From now on, each marker tells its bike's place in the race.
    void StartPositions(Engine::Owner& owner);
    void ShowAsDots(Parties::ParticipantType type, bool areDots) const;
    MinimapIconController* Find(const Vehicle::RacingVehicle& vehicle) const;

    /// In each frame. `toMap` turns a place in the world into one below the markers' parent. No
    /// number gets farther from its middle than `reach`, sideways or up.
    template <class ToMap>
    void Place(const ToMap& toMap, float reach = std::numeric_limits<float>::max()) {
        constexpr float StaysAside = 0.7f;  // so much of the way in each frame, so nobody jumps
        std::vector<Marker*> numbered;
        std::vector<Engine::Vector2> places;
        for (Marker& marker : _markers) {
            if (!marker.Vehicle || !marker.Icon || !marker.Icon->GetObject().IsActive()) continue;
            const Engine::Object& bike = marker.Vehicle->Controller().GetObject();
            if (!bike.IsActive()) {
                marker.Icon->Display(false);
                continue;
            }
            marker.Place = toMap(bike.Position());
            if (marker.Icon->IsDot()) {
                marker.Icon->MoveTo(marker.Place);
            } else {
                numbered.push_back(&marker);
                places.push_back(marker.Place + marker.Aside * StaysAside);
            }
        }
        KeepApart(places);
        for (std::size_t i = 0; i < numbered.size(); ++i) {
            const Engine::Vector2 place{std::clamp(places[i].X, -reach, reach),
                                        std::clamp(places[i].Y, -reach, reach)};
            numbered[i]->Aside = place - numbered[i]->Place;
            numbered[i]->Icon->MoveTo(place);
        }
    }

    /// So that the number on each can be read: a little in each frame.
    static void KeepApart(std::vector<Engine::Vector2>& places);

private:
    struct Marker {
        Engine::Ref<Vehicle::RacingVehicle> Vehicle;
        Engine::Ref<MinimapIconController> Icon;
        Engine::Vector2 Place;  // where his bike is
        Engine::Vector2 Aside;  // how far from there others have pushed his number
    };
    void ShowPositions() const;

    std::vector<Marker> _markers;
};

}  // namespace Orvane::Race
