/*
 * Hands the input to the wheel in Init, then copies the wheel's value into that input as the
 * steering each frame.
 */
#include "game/proving_ground/controls/SteerWheelControls.h"

#include "engine/scene/Register.h"

namespace Zelvic {

REGISTER_COMPONENT(SteerWheelControls);

void SteerWheelControls::Init(CarControllerInput& userInput) {
    BaseControls::Init(userInput);
    SteerWheel->UserInput = &userInput;
}

void SteerWheelControls::OnFrame() {
    if (UserInput()) UserInput()->SetSteer(SteerWheel->HorizontalControl());
}

}  // namespace Zelvic
