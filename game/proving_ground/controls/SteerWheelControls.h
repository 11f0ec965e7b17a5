#pragma once

#include "game/proving_ground/controls/BaseControls.h"
#include "game/proving_ground/controls/SteerWheelUI.h"

namespace Zelvic {

/// Steers by a wheel on the screen.
class SteerWheelControls : public BaseControls {
public:
    Engine::Ref<SteerWheelUI> SteerWheel;

    void Init(CarControllerInput& userInput) override;
    void OnFrame() override;

private:
    BOOST_DESCRIBE_CLASS(SteerWheelControls, (BaseControls), (SteerWheel), (), ())
};

}  // namespace Zelvic
