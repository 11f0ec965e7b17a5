#pragma once

#include "engine/animation/Animator.h"
#include "game/vehicle/BikeControllerComponent.h"

namespace Orvane::Race {

/// Lets a rider lean with his bike and duck behind the screen on straights.
class RidePosture : public Engine::Component {
public:
    void Follow(Vehicle::BikeControllerComponent& bike);
    void OnFrame() override;

private:
    Engine::Ref<Vehicle::BikeControllerComponent> _bike;
    Engine::Ref<Engine::Animator> _animator;
    float _lean = 0;  // -1 is left
    float _tuck = 0;

    BOOST_DESCRIBE_CLASS(RidePosture, (Component), (), (), ())
};

}  // namespace Orvane::Race
