#pragma once

#include "engine/ui/Label.h"
#include "game/bike/vehicle/BikeControllerComponent.h"

namespace Orvane::Race {

/// For testers: how near the followed rider is to a fall, what is left of his tyres, what his bike
/// does and when he passed the last checkpoint.
class RiderFigures : public Engine::Component {
public:
    void OnFrame() override;

private:
    void Follow(Vehicle::BikeControllerComponent& bike);

    Engine::Ref<Engine::Label> _text;

    Engine::Ref<Vehicle::BikeControllerComponent> _bike;
    Engine::Subscription _braking;
    Engine::Subscription _jumping;
    Engine::Subscription _passing;
    bool _isBraking = false;
    bool _isInAir = false;
    float _checkpointTime = -1;  // s

    BOOST_DESCRIBE_CLASS(RiderFigures, (Component), (), (), (_text))
};

}  // namespace Orvane::Race
