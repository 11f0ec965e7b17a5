#pragma once

#include "engine/render/ParticleSystem.h"
#include "game/economy/wheel/WheelSpinAnimationController.h"
#include "game/vehicle/visuals/VisualLoader.h"

namespace Orvane::WheelSpin {

/// Lets the bike's rear wheel spin and smoke while it turns on the stage.
class WheelSpinPlayerController final : public Engine::Component {
public:
    void OnFrame() override;

private:
    Engine::Ref<WheelSpinAnimationController> _wheel;
    Engine::Ref<Vehicle::VisualLoader> _bike;
    Engine::Ref<Engine::ParticleSystem> _smoke;
    float _smokeRate = 40;  // particles a second at full speed

    BOOST_DESCRIBE_CLASS(WheelSpinPlayerController, (Component), (), (),
                         (_wheel, _bike, _smoke, _smokeRate))
};

}  // namespace Orvane::WheelSpin
