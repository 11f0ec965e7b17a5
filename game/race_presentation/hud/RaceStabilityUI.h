#pragma once

#include "engine/base/Gradient.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Slider.h"
#include "game/bike/vehicle/BikeControllerComponent.h"

namespace Orvane::Race::UI {

/// How near an attacking rider is to losing his grip. Its object has a slider.
class RaceStabilityUI final : public Engine::Component {
public:
    void Load(Vehicle::BikeControllerComponent& bike) { _bike = &bike; }

    void OnLate() override;

private:
    Engine::Ref<Engine::Graphic> _fill;
    Engine::Gradient _colors;  // from a firm grip to none

    Engine::Ref<Vehicle::BikeControllerComponent> _bike;

    BOOST_DESCRIBE_CLASS(RaceStabilityUI, (Component), (), (), (_fill, _colors))
};

}  // namespace Orvane::Race::UI
