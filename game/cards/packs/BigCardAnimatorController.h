#pragma once

#include "engine/animation/Sequence.h"
#include "engine/scene/Object.h"
#include "game/terms/Rarity.h"

namespace Orvane {

/// Turns a large card from its back to its face: the rarer, the longer. While it is turned away
/// from the camera, its back covers it.
class BigCardAnimatorController final : public Engine::Component {
public:
    void OnLate() override;

    /// `onComplete` is called when the face shows; the tween ends a punch later.
    Engine::Tween Reveal(Rarity rarity, std::function<void()> onComplete);
    /// Wherever it is: it neither turns any further nor calls back.
    void KillRevealSequence();
    void DisableCardBack();

private:
    void ShowSide();

    Engine::Ref<Engine::Object> _cardBack;
    Engine::Sequence _revealSequence;
    bool _cardBackEnabled = true;

    BOOST_DESCRIBE_CLASS(BigCardAnimatorController, (Component), (), (), (_cardBack))
};

}  // namespace Orvane
