#pragma once

#include "engine/animation/Animator.h"
#include "game/menu/rating/OnRateUsRequested.h"
#include "game/records/cards/IBoosterDeliveryService.h"

namespace Orvane {

/// Asks whether the player likes the game. No pack opens meanwhile.
class RateUsPopup final : public Engine::Component {
public:
    void OnCreated() override;
    void OnDestroyed() override;
    void Hide();

private:
    void Show(const OnRateUsRequested&);

    Engine::Ref<Engine::Animator> _animator;
    bool _isOpen = false;
    Engine::Share<Boosters::BoosterBlockerToken> _blockerToken =
        Engine::MakeShare<Boosters::BoosterBlockerToken>();

    BOOST_DESCRIBE_CLASS(RateUsPopup, (Component), (Hide), (), (_animator))
};

}  // namespace Orvane
