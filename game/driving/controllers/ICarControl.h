#pragma once

namespace Zelvic {

/// The commands of whoever drives: a rider of the computer, a player, or a mixture of several.
class ICarControl {
public:
    virtual float Acceleration() const = 0;  // 0 to 1
    virtual float BrakeReverse() const = 0;  // 0 to 1; drives when in reverse gear
    virtual float Horizontal() const = 0;    // -1 is left, 1 right
    virtual float Pitch() const = 0;         // the rider's weight: -1 back, 1 forward
    virtual bool HandBrake() const = 0;
    virtual bool Boost() const = 0;

protected:
    ~ICarControl() = default;
};

}  // namespace Zelvic
