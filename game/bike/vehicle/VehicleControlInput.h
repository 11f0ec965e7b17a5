#pragma once

#include <typeinfo>
#include <vector>

#include "game/bike/vehicle/IOrvaneCarControl.h"

namespace Orvane::Vehicle {

/// Makes one command of what several want: on each axis the mean of those who aren't locked, by
/// their weights. It does not own them.
class VehicleControlInput final : public Zelvic::ICarControl {
public:
    /// Each one is held once.
    void AddControllingInput(IOrvaneCarControl* input);
    void RemoveControllingInput(IOrvaneCarControl* input);
    /// All of exactly this class.
    void RemoveControllerInput(const std::type_info& type);
    void EnableControls(bool enabled);

    float Acceleration() const override;
    float BrakeReverse() const override;
    float Horizontal() const override;
    float Pitch() const override;
    bool HandBrake() const override;
    bool Boost() const override;

    // Of those who aren't locked, together.
    float GetAccelerationInputWeight() const;
    float GetBrakeReverseInputWeight() const;
    float GetHorizontalInputWeight() const;
    float GetPitchInputWeight() const;

private:
    std::vector<IOrvaneCarControl*> _controllingInputs;
};

}  // namespace Orvane::Vehicle
