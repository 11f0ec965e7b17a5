#pragma once

#include "engine/scene/Component.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/records/onboarding/OnboardingStepAsset.h"

namespace Orvane {

/// What the engineer has the player order in the tutorial's race. Rider A's buttons are framed, so
/// only he does it.
class FirstRaceOrders final : public Engine::Component {
public:
    void Push() const;
    /// Whoever attacks already needs nobody who stops the race for it.
    void TeachAttack() const;
    /// Whoever has pushed so far couldn't attack any more.
    void Rest() const;
    void Attack() const;

private:
    static Race::RacePaceVehicle* RiderA();

    Engine::Ref<OnboardingStepAsset> _attackStep;

    BOOST_DESCRIBE_CLASS(FirstRaceOrders, (Component), (Push, TeachAttack, Rest, Attack), (),
                         (_attackStep))
};

}  // namespace Orvane
