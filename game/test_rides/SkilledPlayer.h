#pragma once

#include "engine/scene/Component.h"
#include "game/bike/vehicle/BikeControllerComponent.h"

namespace Orvane::Race {

/// Leads the player's riders as well as the race's buttons allow.
class SkilledPlayer : public Engine::Component {
public:
    /// Riders whom he leads from now on.
    void Lead(std::vector<Engine::Ref<Vehicle::BikeControllerComponent>> riders);
    void OnFrame() override;

private:
    static void Direct(Vehicle::BikeControllerComponent& rider);

    std::vector<Engine::Ref<Vehicle::BikeControllerComponent>> _riders;
    float _sinceOrders = 0;  // s

    BOOST_DESCRIBE_CLASS(SkilledPlayer, (Component), (), (), ())
};

}  // namespace Orvane::Race
