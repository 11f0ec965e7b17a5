#pragma once

#include "engine/scene/Template.h"
#include "game/core/timer/LoopingTimer.h"
#include "game/race/vehicle/RacingVehicle.h"
#include "game/race_presentation/map/MinimapIconController.h"

namespace Orvane::Race {

/// The markers of bikes on one map.
class MapMarkers {
public:
    /// Later ones lie above earlier ones. A bike has one marker, which goes when its wreck does.
    void Add(const Engine::Template& marker, Engine::Object& parent,
             Vehicle::RacingVehicle& vehicle);
    /// From now on, each marker tells its bike's place in the race.
    void StartPositions(Engine::Owner& owner);
    MinimapIconController* Find(const Vehicle::RacingVehicle& vehicle) const;

    /// `toMap` turns a place in the world into one below the markers' parent.
    template <class ToMap>
    void Place(const ToMap& toMap) const {
        for (const Marker& marker : _markers) {
            if (!marker.Vehicle || !marker.Icon || !marker.Icon->GetObject().IsActive()) continue;
            const Engine::Object& bike = marker.Vehicle->Controller().GetObject();
            if (bike.IsActive()) {
                Engine::RectTransform::Of(marker.Icon->GetObject())
                    .SetAnchoredPosition(toMap(bike.Position()));
            } else {
                marker.Icon->Display(false);
            }
        }
    }

private:
    struct Marker {
        Engine::Ref<Vehicle::RacingVehicle> Vehicle;
        Engine::Ref<MinimapIconController> Icon;
    };
    void ShowPositions() const;

    std::vector<Marker> _markers;
    Engine::Share<Timer::LoopingTimer> _updateTimer;
};

}  // namespace Orvane::Race
