/*
 * Blends several inputs into one command. Each axis goes through Blend, which divides by the sum
 * from TotalWeight, while the yes-or-no controls go through SaysAny. Locked inputs are left out of
 * all three, and nothing is cached, so a changed lock or weight counts at the next read. The list
 * holds bare pointers, so an input must be removed before it is destroyed.
 */
#include "game/bike/vehicle/VehicleControlInput.h"

#include <algorithm>

#include "game/core/utils/ListExtensions.h"

namespace Orvane::Vehicle {
namespace {

using Inputs = std::vector<IOrvaneCarControl*>;
using Reader = float (IOrvaneCarControl::*)() const;
using Question = bool (Zelvic::ICarControl::*)() const;

float TotalWeight(const Inputs& inputs, Reader weight) {
    float total = 0;
    for (const IOrvaneCarControl* input : inputs)
        if (!input->IsLock()) total += (input->*weight)();
    return total;
}

// Weights needn't add up to 1, as each is divided by the total. Values 1 and 0.2 with weights 1
// and 3 give 1 * 1/4 + 0.2 * 3/4 = 0.4.
float Blend(const Inputs& inputs, float (Zelvic::ICarControl::*value)() const, Reader weight) {
    const float total = TotalWeight(inputs, weight);
    // With no inputs, or with all locked or weightless, the axis rests at 0 instead of dividing by
    // zero.
    if (total == 0) return 0;
    float blend = 0;
    for (const IOrvaneCarControl* input : inputs)
        if (!input->IsLock()) blend += (input->*value)() * (input->*weight)() / total;
    return blend;
}

// Weights play no part here: one unlocked input that says yes is enough, even if its weights are
// 0.
bool SaysAny(const Inputs& inputs, Question question) {
    return std::any_of(inputs.begin(), inputs.end(), [&](const IOrvaneCarControl* input) {
        return !input->IsLock() && (input->*question)();
    });
}

}  // namespace

void VehicleControlInput::AddControllingInput(IOrvaneCarControl* input) {
    if (input) Utils::AddUnique(_controllingInputs, input);
}

void VehicleControlInput::RemoveControllingInput(IOrvaneCarControl* input) {
    std::erase(_controllingInputs, input);
}

void VehicleControlInput::RemoveControllerInput(const std::type_info& type) {
    // typeid of the dereferenced pointer gives the object's dynamic class, so an input of a class
    // derived from the given one stays.
    std::erase_if(_controllingInputs,
                  [&](const IOrvaneCarControl* input) { return typeid(*input) == type; });
}

void VehicleControlInput::EnableControls(bool enabled) {
    // Locked inputs are told too. One that is added later isn't, and keeps its own setting.
    for (IOrvaneCarControl* input : _controllingInputs)
        input->EnableControls(enabled);
}

float VehicleControlInput::Acceleration() const {
    return Blend(_controllingInputs, &ICarControl::Acceleration,
                 &IOrvaneCarControl::AccelerationInputWeight);
}
float VehicleControlInput::BrakeReverse() const {
    return Blend(_controllingInputs, &ICarControl::BrakeReverse,
                 &IOrvaneCarControl::BrakeReverseInputWeight);
}
float VehicleControlInput::Horizontal() const {
    return Blend(_controllingInputs, &ICarControl::Horizontal,
                 &IOrvaneCarControl::HorizontalInputWeight);
}
float VehicleControlInput::Pitch() const {
    return Blend(_controllingInputs, &ICarControl::Pitch, &IOrvaneCarControl::PitchInputWeight);
}
bool VehicleControlInput::HandBrake() const {
    return SaysAny(_controllingInputs, &ICarControl::HandBrake);
}
bool VehicleControlInput::Boost() const {
    return SaysAny(_controllingInputs, &ICarControl::Boost);
}

float VehicleControlInput::GetAccelerationInputWeight() const {
    return TotalWeight(_controllingInputs, &IOrvaneCarControl::AccelerationInputWeight);
}
float VehicleControlInput::GetBrakeReverseInputWeight() const {
    return TotalWeight(_controllingInputs, &IOrvaneCarControl::BrakeReverseInputWeight);
}
float VehicleControlInput::GetHorizontalInputWeight() const {
    return TotalWeight(_controllingInputs, &IOrvaneCarControl::HorizontalInputWeight);
}
float VehicleControlInput::GetPitchInputWeight() const {
    return TotalWeight(_controllingInputs, &IOrvaneCarControl::PitchInputWeight);
}

}  // namespace Orvane::Vehicle
