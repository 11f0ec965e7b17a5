#pragma once

#include "engine/scene/Component.h"
#include "game/vehicle/RacingVehicle.h"

namespace Orvane::Race {

/// Rides behind one position of the race, the leader's unless told otherwise.
class RideCamera : public Engine::Component {
public:
    /// After the bikes have their places for this frame.
    static constexpr int Order = 100;

    void OnLate() override;

private:
    const Vehicle::RacingVehicle* Rider() const;

    int _place = 1;
    float _distance = 6.5f;  // m
    float _height = 3;
    Engine::Ref<Vehicle::RacingVehicle> _followed;
    Engine::Vector3 _direction;  // level

    BOOST_DESCRIBE_CLASS(RideCamera, (Component), (), (), (_place, _distance, _height))
};

}  // namespace Orvane::Race
