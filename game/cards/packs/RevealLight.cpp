/*
 * Swells, flashes and fades a glow together with a shade. Each change replaces the one still
 * running in _change, and each of its steps goes through Show, which keeps the opacity so that
 * Fade can start wherever the others left off.
 */
#include "game/cards/packs/RevealLight.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"

namespace Orvane::Boosters {

using Engine::Blend;
using Engine::Color;

REGISTER_COMPONENT(RevealLight);

void RevealLight::Gather() {
    constexpr float Seconds = 1.6f;
    _change.Stop();
    _change = Engine::Tweens::Change(
        *this, 0.0f, 1.0f, Seconds,
        [this](float share) { Show({1, 1, 1, 1}, share, 0.8f + 0.6f * share); },
        {.Ease = Engine::Ease::OutQuad});
}

void RevealLight::Burst(Color color) {
    _change.Stop();
    _change = Engine::Tweens::Change(*this, 0.0f, 1.0f, 0.7f, [this, color](float share) {
        // The colour is complete a third of the way in, where share * 3 reaches 1, while opacity
        // and size settle over the whole way.
        Show(Blend(Color{1, 1, 1, 1}, color, std::min(share * 3, 1.0f)), Blend(1.0f, 0.55f, share),
             Blend(1.7f, 1.2f, share));
    });
}

void RevealLight::Fade() {
    _change.Stop();
    _change = Engine::Tweens::Change(*this, _opacity, 0.0f, 0.25f, [this](float opacity) {
        // Colour and size are read back from the glow, so only the opacity changes. Show scales
        // all axes alike, so X stands for the three.
        Show(_glow->Color, opacity, _glow->GetObject().LocalScale().X);
    });
}

void RevealLight::Show(Color color, float opacity, float size) {
    _opacity = opacity;
    _glow->Color = color.WithAlpha(opacity);
    _glow->GetObject().SetLocalScale(Engine::Vector3::One * size);
    _shade->Color = _shade->Color.WithAlpha(opacity);
}

}  // namespace Orvane::Boosters
