#pragma once

#include "game/driving/controllers/ICarControl.h"

namespace Orvane::Vehicle {

/// One of several who have a say in what a bike does. On each axis the weights decide how much.
class IOrvaneCarControl : public Zelvic::ICarControl {
public:
    virtual void EnableControls(bool enabled) = 0;
    /// Then nothing that he says counts.
    virtual bool IsLock() const = 0;
    virtual float AccelerationInputWeight() const = 0;
    virtual float BrakeReverseInputWeight() const = 0;
    virtual float HorizontalInputWeight() const = 0;
    virtual float PitchInputWeight() const = 0;

protected:
    ~IOrvaneCarControl() = default;
};

}  // namespace Orvane::Vehicle
