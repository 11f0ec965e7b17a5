#pragma once

#include "engine/scene/Component.h"
#include "game/bike/vehicle/BikeControllerComponent.h"

namespace Orvane::Race {

/// Leads the player's riders as the lessons teach, with what the race's buttons allow.
class SkilledPlayer : public Engine::Component {
public:
    /// He knows nothing but "Push" and "Fast": he rests at that, and never attacks.
    bool IsSteady = false;

    /// Riders whom he leads from now on.
    void Lead(std::vector<Engine::Ref<Vehicle::BikeControllerComponent>> riders);
    void OnCreated() override;
    void OnFrame() override;

private:
    void Direct(Vehicle::BikeControllerComponent& rider) const;

    std::vector<Engine::Ref<Vehicle::BikeControllerComponent>> _riders;
    float _sinceOrders = 0;  // s
    bool _isInYellowFlag = false;

    BOOST_DESCRIBE_CLASS(SkilledPlayer, (Component), (), (), ())
};

}  // namespace Orvane::Race
