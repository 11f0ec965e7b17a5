/*
 * Lets a test drive by plain numbers: what it writes into a field is what the next query returns,
 * unsmoothed and without limits, while boost stays off.
 */
#pragma once

#include "game/driving/controllers/ICarControl.h"

namespace Zelvic {

/// Does as he is told.
struct TestRider final : ICarControl {
    float Throttle = 0;
    float Brake = 0;
    float Steering = 0;
    float Weight = 0;
    bool HoldsHandBrake = false;

    float Acceleration() const override { return Throttle; }
    float BrakeReverse() const override { return Brake; }
    float Horizontal() const override { return Steering; }
    float Pitch() const override { return Weight; }
    bool HandBrake() const override { return HoldsHandBrake; }
    bool Boost() const override { return false; }
};

}  // namespace Zelvic
