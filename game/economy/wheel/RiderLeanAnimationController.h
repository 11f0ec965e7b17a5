#pragma once

#include "engine/animation/Animator.h"
#include "game/economy/wheel/WheelSpinAnimationController.h"

namespace Orvane::WheelSpin {

/// The rider holds on while the bike turns, and rises when it has found something for him.
class RiderLeanAnimationController final : public Engine::Component {
public:
    void RideAnimation() { _rider->SetTrigger("Go"); }
    void StandUpAnimation() { _rider->SetTrigger("Victory"); }
    /// He waits.
    void ResetAnimation() { _rider->SetTrigger("Wait"); }
    void OnFrame() override;

private:
    Engine::Ref<WheelSpinAnimationController> _wheel;
    Engine::Ref<Engine::Animator> _rider;

    BOOST_DESCRIBE_CLASS(RiderLeanAnimationController, (Component), (), (), (_wheel, _rider))
};

}  // namespace Orvane::WheelSpin
