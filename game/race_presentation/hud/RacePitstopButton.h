#pragma once

#include "game/bike/vehicle/BikeControllerComponent.h"

namespace Orvane::Race::UI {

/// Sends a rider out of the pits. Only a timed qualifying begins there.
class RacePitstopButton final : public Engine::Component {
public:
    void Load(Vehicle::BikeControllerComponent& bike);
    void OnPitstopButtonClick();

private:
    Engine::Ref<Vehicle::BikeControllerComponent> _controller;

    BOOST_DESCRIBE_CLASS(RacePitstopButton, (Component), (OnPitstopButtonClick), (), ())
};

}  // namespace Orvane::Race::UI
