/*
 * Moves a pack on its stage and changes its foil. Without an animation, OnFrame lets it float: two
 * second-order dynamics follow a target position and rotation, which drift back to rest. The Play
 * methods replace the floating by a tween kept in _animation, except for the failed upgrade, which
 * shoves the targets and leaves the rest to Float. Bag and strip share one copy of the material,
 * so a change of foil runs over both.
 */
#include "game/cards/packs/BoosterDisplayer.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/Tweens.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/input/Screen.h"
#include "engine/scene/Register.h"

namespace Orvane::Boosters {

namespace Tweens = Engine::Tweens;
using Engine::Ease;
using Engine::Sequence;
using Engine::Share;
using Engine::Vector3;

REGISTER_COMPONENT(BoosterDisplayer);

namespace {

struct Spin {
    float Seconds;
    float Degrees;
};

// Whole turns, so the pack ends facing as it began: -720 is two of them, -1800 five.
Spin SpinFor(Quality quality) {
    switch (quality) {
        case Quality::DIAMOND:
            return {2.0f, -1080};
        case Quality::CARBON:
            return {2.5f, -1440};
        case Quality::TITANIUM:
            return {3.0f, -1800};
        default:
            return {1.5f, -720};
    }
}

}  // namespace

void BoosterDisplayer::OnCreated() {
    _initialPosition = _targetPosition = GetObject().LocalPosition();
    _positionDynamics = {0.9f, 0.4f, 2, _initialPosition};
}

void BoosterDisplayer::OnFrame() {
    if (!_animation.IsRunning()) Float();
}

void BoosterDisplayer::Float() {
    Engine::Object& object = GetObject();
    const float seconds = Engine::Time::FrameTime();
    // The time is wrapped in double precision before the cast, since a float grows coarser the
    // longer the game runs and the sway would start to stutter.
    const float phase =
        _lateralWonderingFrequency * static_cast<float>(std::fmod(Engine::Time::GameTime(), 1e4));
    const float amplitude = _lateralWonderingAmplitude;

    // Sideways at half the pace and half the width: with an amplitude of 0.1 it sways by 0.05
    // sideways and by 0.1 up and down, twice as often.
    const Vector3 sway = object.Right() * (std::sin(0.5f * phase) * 0.5f * amplitude) +
                         object.Up() * (std::sin(phase) * amplitude);
    object.SetLocalPosition(_positionDynamics.Update(seconds, _targetPosition + sway));
    const Vector3 turn{0, 30 * amplitude * std::sin(phase), 0};
    object.SetLocalRotation(
        Engine::Quaternion::Euler(_rotationDynamics.Update(seconds, _targetRotation + turn)));

    // At 60 frames a second the targets go 1/12 of the way back in a frame. Without the limit, a
    // frame longer than 0.2 s would throw them past the rest position.
    const float pull = std::clamp(seconds * 5, 0.0f, 1.0f);
    _targetPosition = _targetPosition + (_initialPosition - _targetPosition) * pull;
    _targetRotation = _targetRotation * (1 - pull);
}

void BoosterDisplayer::SetInfo(const Share<Engine::Material>& boosterMat, int serieID) {
    for (const Share<Engine::Material>& mark : _boosterSeriesMeshRenderer->Materials())
        mark->Set("_SerieID", static_cast<float>(serieID));
    UpdateBoosterMaterial(boosterMat);
}

void BoosterDisplayer::UpdateBoosterMaterial(const Share<Engine::Material>& boosterMat) {
    if (!boosterMat) return;
    // Its own copy, as the upgrade changes the material's values, which other users of the loaded
    // one would otherwise see as well.
    _materialInstance = boosterMat->Copy();
    _boosterMeshRenderer->SetMaterials({_materialInstance});
    _strip->SetMaterials({_materialInstance});
}

void BoosterDisplayer::PlayShowAnimation() {
    Engine::Object& object = GetObject();
    object.SetLocalScale({});
    _animation = Sequence(*this)
                     .Append(Tweens::ScaleTo(object, 1, 0.5f, {.Ease = Ease::OutBack}))
                     .Join(Tweens::SpinBy(object, 360, 0.5f, {.Ease = Ease::OutBack}));
}

void BoosterDisplayer::PlayDropAnimation() {
    constexpr float FromAbove = 2.2f;  // m, out of view
    constexpr float Landing = 0.55f;   // share of the time
    constexpr float Bounce = 0.09f;    // share of the way
    // Falls with growing speed until 0.55 of the time, then hops in a parabola: halfway through
    // the hop the value is 1 - 0.09 = 0.91, about 0.2 m above the stage, and at the end it is 1
    // again.
    const auto fall = [](float time) {
        if (time < Landing) return time * time / (Landing * Landing);
        const float jump = (time - Landing) / (1 - Landing);
        return 1 - 4 * Bounce * jump * (1 - jump);
    };
    Engine::Object& object = GetObject();
    object.SetLocalPosition(_initialPosition + Vector3::Up * FromAbove);
    _animation = Sequence(*this)
                     .Append(Tweens::MoveTo(object, _initialPosition, 0.4f, {.Ease = fall}))
                     .Join(Sequence(*this)
                               .Wait(0.4f * Landing)
                               .Append(Tweens::PunchScale(object, {0.08f, -0.12f, 0.08f}, 0.3f)));
}

void BoosterDisplayer::PlayFailUpgradeAnimation(Engine::Vector2 screenPosition) {
    // While an animation runs, Float doesn't follow the targets set below.
    _animation.Complete();
    const Engine::Vector2 screen = Engine::Screen::Size();
    auto& random = Engine::Random::Shared();
    _targetPosition = _initialPosition + Vector3{0, 0, 3};
    // The bracket goes from -0.5 at one edge to 0.5 at the other: a touch in the middle doesn't
    // tilt the pack, one at an edge tilts it by 80 to 110 degrees.
    const float pitch = random.Float(160, 220) * (screenPosition.Y / screen.Y - 0.5f);
    const float yaw = random.Float(-220, -160) * (screenPosition.X / screen.X - 0.5f);
    _targetRotation = {pitch, yaw, 0};
}

Engine::Task<> BoosterDisplayer::PlaySuccessUpgradeAnimation(
    Quality newQuality, const Share<Engine::Material>& newMaterial) {
    _animation.Complete();
    Engine::Object& object = GetObject();
    const Spin spin = SpinFor(newQuality);
    if (_materialInstance && newMaterial) {
        _materialInstance->SetSurfacePicture(newMaterial->ColorPicture());
        // Takes as long as the spin, so the new foil is complete when the punch begins.
        Tweens::MaterialTo(*_materialInstance, "_UpgradeTransition", 1, spin.Seconds,
                           {.Ease = Ease::Linear, .Owner = this});
    }
    _animation =
        Sequence(*this)
            .Append(Tweens::SpinBy(object, spin.Degrees, spin.Seconds, {.Ease = Ease::OutCubic}))
            .Append(Tweens::PunchScale(object, Vector3::One * 0.2f, 0.5f));
    return _animation.Done();
}

Engine::Task<> BoosterDisplayer::PlayOpenAnimation() {
    constexpr float BelowTheStage = -5;  // m
    _animation.Complete();
    // Floating may have left the pack askew; from here both bag and strip start at rest.
    ResetTransform();
    TearOffStrip();
    Engine::Object& object = GetObject();
    const Engine::TweenOptions back{.Ease = Ease::InBack};
    // 0.15 + 0.25 s, as long as the drop beside which it runs.
    const Engine::Tween squash =
        Sequence(*this)
            .Append(Tweens::ScaleTo(object, {1.05f, 0.9f, 1.05f}, 0.15f, back))
            .Append(Tweens::ScaleTo(object, {0.95f, 1.1f, 0.95f}, 0.25f, back));
    _animation = Tweens::MoveToHeight(object, BelowTheStage, 0.4f, back);
    co_await _animation.Done();
    squash.Stop();
    if (IsAlive()) GetObject().Destroy();
}

void BoosterDisplayer::TearOffStrip() {
    constexpr float Seconds = 0.7f;
    Engine::Object& strip = _strip->GetObject();
    strip.SetParent(GetObject().Parent());  // it doesn't fall with the bag
    Tweens::TurnBy(strip, {50, -80, -200}, Seconds, {.Ease = Ease::OutQuad});
    // At 0.7 s it outlasts the bag's drop of 0.4 s, so the strip has to remove itself.
    Tweens::MoveBy(strip, {1.1f, 0.9f, -0.9f}, Seconds,
                   {.Ease = Ease::OutQuad, .OnCompleted = [&strip] { strip.Destroy(); }});
}

void BoosterDisplayer::ResetTransform() {
    GetObject().SetLocalPosition(_initialPosition);
    GetObject().SetLocalRotation({});
}

}  // namespace Orvane::Boosters
