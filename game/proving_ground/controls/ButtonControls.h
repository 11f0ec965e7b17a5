#pragma once

#include "game/proving_ground/controls/BaseControls.h"

namespace Zelvic {

/// Steers by a button for each side. A finger may slide from one to the other.
class ButtonControls : public BaseControls {
public:
    Engine::Ref<ButtonCustom> LeftSteerBtn;
    Engine::Ref<ButtonCustom> RightSteerBtn;

    void Init(CarControllerInput& userInput) override;

private:
    BOOST_DESCRIBE_CLASS(ButtonControls, (BaseControls), (LeftSteerBtn, RightSteerBtn), (), ())
};

}  // namespace Zelvic
