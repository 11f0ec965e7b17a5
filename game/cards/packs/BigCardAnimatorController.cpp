/*
 * Turns a large card over with a pause, a spin and a punch that depend on its rarity. Reveal
 * builds one sequence from the row that LookOf picks and keeps it, so that KillRevealSequence can
 * stop it midway. Independently of that, OnLate compares the card's direction with the camera's
 * and switches the back on or off, until DisableCardBack ends this.
 */
#include "game/cards/packs/BigCardAnimatorController.h"

#include "engine/animation/Tweens.h"
#include "engine/input/Haptics.h"
#include "engine/scene/Register.h"
#include "engine/ui/Canvas.h"

namespace Orvane {

using Engine::Ease;
using Engine::HapticPreset;

REGISTER_COMPONENT(BigCardAnimatorController);

namespace {

struct RevealLook {
    float Pause;    // s, the tension before it turns
    float Degrees;  // an odd number of half turns
    float Seconds;  // for them
    Engine::Ease Ease;
    float Punch;  // share of its size
    HapticPreset Haptic;
};

RevealLook LookOf(Rarity rarity) {
    switch (rarity) {
        case Rarity::RARE:
            return {0.5f, -180, 0.25f, Ease::InOutQuad, 0.2f, HapticPreset::LightImpact};
        case Rarity::EPIC:
            // Seven half turns, 7 * 180 = 1260; an even number would end on the side it began
            // with.
            return {1, -1260, 1.2f, Ease::InOutQuad, 0.2f, HapticPreset::MediumImpact};
        case Rarity::LEGENDARY:
            return {1, -3060, 2.2f, Ease::InOutQuad, 0.2f, HapticPreset::HeavyImpact};
        default:
            return {0.25f, -180, 0.25f, Ease::OutQuad, 0.1f, HapticPreset::LightImpact};
    }
}

}  // namespace

void BigCardAnimatorController::OnLate() {
    if (_cardBackEnabled) ShowSide();
}

void BigCardAnimatorController::ShowSide() {
    const Engine::Camera* const camera = Engine::Canvas::CameraOf(&GetObject());
    const Engine::Vector3 sight =
        camera ? camera->GetObject().Forward() : Engine::Vector3(Engine::Vector3::Forward);
    // Below 0 the card points against the line of sight and its back is seen; at exactly 0 it is
    // edge-on and the back is off.
    _cardBack->SetActive(Dot(sight, GetObject().Forward()) < 0);
}

Engine::Tween BigCardAnimatorController::Reveal(Rarity rarity, std::function<void()> onComplete) {
    const RevealLook look = LookOf(rarity);
    Engine::Object& card = GetObject();
    card.SetLocalScale(Engine::Vector3::One);
    _revealSequence = Engine::Sequence(*this);
    _revealSequence.Wait(look.Pause)
        .Append(Engine::Tweens::SpinBy(card, look.Degrees, look.Seconds, {.Ease = look.Ease}))
        .Call(std::move(onComplete))
        .Append(Engine::Tweens::PunchScale(card, Engine::Vector3::One * look.Punch, 0.25f))
        .Call([haptic = look.Haptic] { Engine::Haptics::Play(haptic); });
    return _revealSequence;
}

void BigCardAnimatorController::KillRevealSequence() {
    _revealSequence.Stop();
    DisableCardBack();
}

void BigCardAnimatorController::DisableCardBack() {
    // Has to go with the line below: while the flag is set, OnLate decides about the back anew.
    _cardBackEnabled = false;
    _cardBack->SetActive(false);
}

}  // namespace Orvane
