#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Template.h"
#include "game/bike/vehicle/BikeControllerComponent.h"

namespace Orvane::Race {

/// Rides a race bike by himself along the line of his scene, from where his object stands: for
/// small tracks on which something is tried. No game around him is needed, and no race.
class LoneRider final : public Engine::Component {
public:
    void OnStarted() override;

private:
    Engine::Task<> Ride();

    Engine::Share<Engine::Template> _vehicleTemplate;

    BOOST_DESCRIBE_CLASS(LoneRider, (Component), (), (), (_vehicleTemplate))
};

}  // namespace Orvane::Race
