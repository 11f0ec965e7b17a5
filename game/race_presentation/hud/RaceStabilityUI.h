#pragma once

#include "engine/ui/Slider.h"
#include "game/bike/vehicle/BikeControllerComponent.h"

namespace Orvane::Race::UI {

/// How near an attacking rider is to losing his grip. Its object has a slider.
class RaceStabilityUI final : public Engine::Component {
public:
    void Load(Vehicle::BikeControllerComponent& bike) { _bike = &bike; }

    void OnLate() override;

private:
    Engine::Ref<Vehicle::BikeControllerComponent> _bike;

    BOOST_DESCRIBE_CLASS(RaceStabilityUI, (Component), (), (), ())
};

}  // namespace Orvane::Race::UI
