#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/Graphic.h"

namespace Orvane::Boosters {

/// The light that leaks out around a card that is about to turn. It says nothing of the card: it
/// grows alike for all, and is white until the card turns.
class RevealLight final : public Engine::Component {
public:
    void Gather();
    /// It bursts in the card's colour, and settles.
    void Burst(Engine::Color color);
    void Fade();

private:
    void Show(Engine::Color color, float opacity, float size);

    Engine::Ref<Engine::Graphic> _glow;
    Engine::Ref<Engine::Graphic> _shade;  // over the stage, below the card
    float _opacity = 0;
    Engine::Tween _change;

    BOOST_DESCRIBE_CLASS(RevealLight, (Component), (), (), (_glow, _shade))
};

}  // namespace Orvane::Boosters
