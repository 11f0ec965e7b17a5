/*
 * Applies full brake and gives each axis a weight of 1, so in a weighted mean it counts as much as
 * any other input of weight 1.
 */
#pragma once

#include "game/bike/vehicle/HandBrakeControlInput.h"

namespace Orvane::Vehicle {

/// Brakes straight ahead with all there is.
class StopControlInput final : public HandBrakeControlInput {
public:
    float AccelerationInputWeight() const override { return 1; }
    float BrakeReverseInputWeight() const override { return 1; }
    float HorizontalInputWeight() const override { return 1; }
    float PitchInputWeight() const override { return 1; }
    float BrakeReverse() const override { return 1; }
};

}  // namespace Orvane::Vehicle
