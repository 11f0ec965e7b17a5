#pragma once

#include "game/vehicle/BikeControllerComponent.h"

namespace Orvane::Race {

/// Makes one rider of a ride a little slower than the best one, in bends and on straights.
class RidePace {
public:
    /// `share` is his part of the best rider's speed.
    RidePace(Vehicle::BikeControllerComponent& bike, float share) : _share(share) {
        bike.FollowSpline().SpeedLimitOffsets.Add(
            Zelvic::FloatProvider::Of<&RidePace::SpeedOffset>(*this));
        bike.AddEngineMaxTorqueMultiplierGenerator(
            Zelvic::FloatProvider::Of<&RidePace::Torque>(*this));
    }

private:
    static constexpr float UsualSpeed = 150;  // km/h in a bend

    // Offsets are counted from 1.
    float SpeedOffset() const { return 1 + (_share - 1) * UsualSpeed; }
    float Torque() const { return _share; }

    float _share;
};

}  // namespace Orvane::Race
