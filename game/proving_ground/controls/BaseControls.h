#pragma once

#include "game/proving_ground/controls/ButtonCustom.h"
#include "game/proving_ground/input/CarControllerInput.h"

namespace Zelvic {

/// One way to drive by touch: pedals, which all have, and something to steer with.
class BaseControls : public Engine::Component {
public:
    Engine::Ref<ButtonCustom> AccelerationBtn;
    Engine::Ref<ButtonCustom> BrakeReverseBtn;
    Engine::Ref<ButtonCustom> HandBrakeBtn;
    Engine::Ref<ButtonCustom> BoostBtn;

    /// Once.
    virtual void Init(CarControllerInput& userInput);

protected:
    CarControllerInput* UserInput() const { return _userInput.Get(); }

private:
    Engine::Ref<CarControllerInput> _userInput;

    BOOST_DESCRIBE_CLASS(BaseControls, (Component),
                         (AccelerationBtn, BrakeReverseBtn, HandBrakeBtn, BoostBtn), (), ())
};

}  // namespace Zelvic
