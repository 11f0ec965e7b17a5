#pragma once

#include "engine/audio/EngineSoundPlayer.h"
#include "game/economy/wheel/WheelSpinAnimationController.h"

namespace Orvane::WheelSpin {

/// Lets the motor be heard as fast as the bike turns.
class WheelSpinEngineBridge final : public Engine::Component {
public:
    void OnFrame() override;

private:
    Engine::Ref<WheelSpinAnimationController> _wheelController;
    Engine::Ref<Engine::EngineSoundPlayer> _engineSound;
    float _smoothing = 5;     // a second
    float _idleRPM = 800;     // turns a minute
    float _maxRPM = 7000;     // the same
    float _rpmSmoothing = 3;  // a second

    BOOST_DESCRIBE_CLASS(WheelSpinEngineBridge, (Component), (), (),
                         (_wheelController, _engineSound, _smoothing, _idleRPM, _maxRPM,
                          _rpmSmoothing))
};

}  // namespace Orvane::WheelSpin
