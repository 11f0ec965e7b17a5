#pragma once

#include "game/economy/wheel/WheelSpinAnimationController.h"

namespace Orvane::WheelSpin {

/// Leans the bike into its turn on the wheel, and lets its rear slide outwards.
class MotorBikeLeanAnimationController final : public Engine::Component {
public:
    void OnFrame() override;

private:
    Engine::Ref<WheelSpinAnimationController> _wheel;
    Engine::Ref<Engine::Object> _bikeSlot;
    float _maxBikeLean = 45;     // degrees
    float _leanSmooth = 0.25f;   // s
    float _wobbleAmount = 0.8f;  // degrees, at full speed
    float _slide = -1.75f;       // m along the bike, at full speed

    float _share = 0;  // of all of these; it follows the speed softly

    BOOST_DESCRIBE_CLASS(MotorBikeLeanAnimationController, (Component), (), (),
                         (_wheel, _bikeSlot, _maxBikeLean, _leanSmooth, _wobbleAmount, _slide))
};

}  // namespace Orvane::WheelSpin
