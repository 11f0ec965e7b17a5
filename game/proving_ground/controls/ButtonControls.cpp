/*
 * Adds steering to the pedals: a finger that enters the left button sets -1, the right one 1, and
 * leaving either sets 0.
 */
#include "game/proving_ground/controls/ButtonControls.h"

#include "engine/scene/Register.h"

namespace Zelvic {

REGISTER_COMPONENT(ButtonControls);

void ButtonControls::Init(CarControllerInput& userInput) {
    BaseControls::Init(userInput);
    const struct {
        ButtonCustom& Button;
        float Steer;
    } sides[] = {{*LeftSteerBtn, -1}, {*RightSteerBtn, 1}};
    CarControllerInput* input = &userInput;
    for (const auto& [button, steer] : sides) {
        // The steer value is copied into the lambda, since sides is gone once Init returns.
        button.OnPointerEnterAction.Add(userInput,
                                        [input, steer = steer] { input->SetSteer(steer); });
        button.OnPointerExitAction.Add(userInput, [input] { input->SetSteer(0); });
    }
}

}  // namespace Zelvic
