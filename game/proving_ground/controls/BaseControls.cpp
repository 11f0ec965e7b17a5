/*
 * Connects the pedal buttons to the car's input. Gas and brake follow press and release, while the
 * hand brake and boost follow a finger that enters and leaves, so it may slide onto them. Derived
 * controls call this Init first and then add their steering.
 */
#include "game/proving_ground/controls/BaseControls.h"

namespace Zelvic {

void BaseControls::Init(CarControllerInput& userInput) {
    _userInput = &userInput;
    CarControllerInput* input = &userInput;
    AccelerationBtn->OnPointerDownAction.Add(userInput, [input] { input->SetAcceleration(1); });
    AccelerationBtn->OnPointerUpAction.Add(userInput, [input] { input->SetAcceleration(0); });
    BrakeReverseBtn->OnPointerDownAction.Add(userInput, [input] { input->SetBrakeReverse(1); });
    BrakeReverseBtn->OnPointerUpAction.Add(userInput, [input] { input->SetBrakeReverse(0); });
    HandBrakeBtn->OnPointerEnterAction.Add(userInput, [input] { input->SetHandBrake(true); });
    HandBrakeBtn->OnPointerExitAction.Add(userInput, [input] { input->SetHandBrake(false); });
    BoostBtn->OnPointerEnterAction.Add(userInput, [input] { input->SetBoost(true); });
    BoostBtn->OnPointerExitAction.Add(userInput, [input] { input->SetBoost(false); });
}

}  // namespace Zelvic
