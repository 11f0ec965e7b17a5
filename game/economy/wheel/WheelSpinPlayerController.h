#pragma once

#include "engine/render/ParticleSystem.h"
#include "game/economy/wheel/WheelSpinAnimationController.h"
#include "game/looks/VisualLoader.h"

namespace Orvane::WheelSpin {

/// Lets the bike's rear wheel spin and smoke while it turns on the stage.
class WheelSpinPlayerController final : public Engine::Component {
public:
    void OnFrame() override;

private:
    /// The bike may be another one since the last frame.
    void FindRearWheel(Engine::Object& body);

    Engine::Ref<WheelSpinAnimationController> _wheel;
    Engine::Ref<Vehicle::VisualLoader> _bike;
    Engine::Ref<Engine::ParticleSystem> _smoke;
    float _smokeRate = 40;  // particles a second at full speed

    Engine::Ref<Engine::Object> _body;  // that the parts belong to
    std::vector<Engine::Ref<Engine::Object>> _rearWheel;

    BOOST_DESCRIBE_CLASS(WheelSpinPlayerController, (Component), (), (),
                         (_wheel, _bike, _smoke, _smokeRate))
};

}  // namespace Orvane::WheelSpin
