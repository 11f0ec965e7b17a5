/*
 * Answers with constants and keeps no state: zero weights leave the four weighted axes to the
 * other inputs, while the handbrake, which has no weight, is reported as held.
 */
#pragma once

#include "game/bike/vehicle/IOrvaneCarControl.h"

namespace Orvane::Vehicle {

/// Holds the handbrake and leaves all else to the others.
class HandBrakeControlInput : public IOrvaneCarControl {
public:
    void EnableControls(bool) override {}
    // A locked input counts for nothing, and the handbrake would be lost with it.
    bool IsLock() const override { return false; }
    float AccelerationInputWeight() const override { return 0; }
    float BrakeReverseInputWeight() const override { return 0; }
    float HorizontalInputWeight() const override { return 0; }
    float PitchInputWeight() const override { return 0; }

    float Acceleration() const override { return 0; }
    float BrakeReverse() const override { return 0; }
    float Horizontal() const override { return 0; }
    float Pitch() const override { return 0; }
    bool HandBrake() const override { return true; }
    bool Boost() const override { return false; }
};

}  // namespace Orvane::Vehicle
