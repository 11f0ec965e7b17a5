#pragma once

#include "engine/scene/Component.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/records/onboarding/OnboardingStepAsset.h"

namespace Orvane {

/// What the engineer has the player order in the tutorial's race. Rider A's buttons are framed, so
/// only he does it.
class FirstRaceOrders final : public Engine::Component {
public:
    void Push();
    void Rest() const;
    /// Whoever attacks already needs nobody who stops the race for it.
    void TeachAttack();
    /// However he has ridden until then.
    void FillStamina() const;
    void Attack() const;

private:
    static Race::RacePaceVehicle* RiderA();
    void TeachRest();

    Engine::Ref<OnboardingStepAsset> _restStep;
    Engine::Ref<OnboardingStepAsset> _attackStep;

    BOOST_DESCRIBE_CLASS(FirstRaceOrders, (Component),
                         (Push, Rest, TeachAttack, FillStamina, Attack), (),
                         (_restStep, _attackStep))
};

}  // namespace Orvane
