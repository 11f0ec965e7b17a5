#pragma once

#include "engine/animation/VirtualCamera.h"

namespace Orvane::WheelSpin {

enum class WheelSpinCameraFocus { MAIN, SPIN, REWARD };

/// The views of the wheel: all of it, the bike that turns, and what was won.
class WheelSpinCameraController final : public Engine::Component {
public:
    void Focus(WheelSpinCameraFocus focus);
    void FocusReward(const Engine::Object& reward);

private:
    Engine::Ref<Engine::VirtualCamera> _main;
    Engine::Ref<Engine::VirtualCamera> _focusSpin;
    Engine::Ref<Engine::VirtualCamera> _focusReward;
    Engine::Ref<Engine::Object> _rewardFocus;  // that one's target

    BOOST_DESCRIBE_CLASS(WheelSpinCameraController, (Component), (), (),
                         (_main, _focusSpin, _focusReward, _rewardFocus))
};

}  // namespace Orvane::WheelSpin
