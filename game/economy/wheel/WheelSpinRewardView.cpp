/*
 * Shows one prize on the wheel and moves its card between bright, lit, dim, presented and
 * withdrawn. Binding loads the card in the background, while trigger contacts switch the light. A
 * change of size first stops the tweens before it, so the last call decides where the card goes.
 */
#include "game/economy/wheel/WheelSpinRewardView.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"
#include "game/core/utils/IntExtensions.h"

namespace Orvane::WheelSpin {

REGISTER_COMPONENT(WheelSpinRewardView);

using Engine::Tweens::MoveTo;
using Engine::Tweens::ScaleTo;

void WheelSpinRewardView::Bind(std::shared_ptr<RewardSystem::Reward> reward) {
    SetLight(Light::Bright);
    // The same reward is not loaded again, but its light is reset either way.
    if (_reward == reward) return;
    _reward = std::move(reward);
    ShowCard().Forget("a card on the wheel");
}

Engine::Task<> WheelSpinRewardView::ShowCard() {
    const auto run = _loading.Begin();
    // Hidden while loading, or the old amount would stand by the new card.
    _amount->GetObject().SetActive(false);
    co_await _rewardDisplayerHelper->ShowCard(_reward, *_rewardContainer);
    // Another Bind may have come during the wait. Then _reward is no longer what this run loaded,
    // and the newer run sets the amount.
    if (run.IsOutdated()) co_return;
    const std::uint32_t amount = _reward->GetAmount();
    const bool isSeveral =
        amount > 1 && RewardSystem::RewardHelper::ShouldShowQuantity(_reward.get());
    _amount->GetObject().SetActive(isSeveral);
    _amount->SetText(Utils::ToQuantity(amount));
}

void WheelSpinRewardView::SetLight(Light light) {
    constexpr float Seconds = 0.25f;
    _backgroundLocked->SetActive(light == Light::Dim);
    _selectedState->SetActive(light == Light::Lit);
    _canvas->SortOrder = light == Light::Lit;  // a dimmed one may stand nearer
    _glow->GetObject().SetActive(false);
    if (light == Light::Lit) return GrowTo(_valueScale, _valueHeight, Seconds);
    GrowTo(1, 0, Seconds);
}

void WheelSpinRewardView::Present() {
    constexpr float Seconds = 0.5f;
    // Has to come first: it switches the glow off, and the growth it starts is replaced by the one
    // below.
    SetLight(Light::Bright);
    const Engine::Gradient* const light = _looks->GetGradientForRarity(_reward->Rarity());
    // Without a gradient the glow keeps the colour it had.
    if (light) _glow->Color = light->At(0);
    _glow->GetObject().SetActive(true);
    GrowTo(_presentedScale, _presentedHeight, Seconds);
}

void WheelSpinRewardView::Withdraw() {
    constexpr float Seconds = 0.3f;
    constexpr float OutOfSight = 0.01f;
    Engine::Tweens::Stop(*_rewardTransform);
    ScaleTo(*_rewardTransform, OutOfSight, Seconds, {.Ease = Engine::Ease::OutCubic});
}

void WheelSpinRewardView::GrowTo(float scale, float height, float seconds) {
    Engine::Tweens::Stop(*_rewardTransform);
    ScaleTo(*_rewardTransform, scale, seconds, {.Ease = Engine::Ease::OutBack});
    MoveTo(*_rewardTransform, {0, height, 0}, seconds);
}

void WheelSpinRewardView::OnTriggerEntered(Engine::Collider&) {
    // Lit before the event, so listeners find the card in its new state.
    SetLight(Light::Lit);
    OnPassed.Raise();
}

void WheelSpinRewardView::OnTriggerLeft(Engine::Collider&) {
    SetLight(Light::Dim);
}

}  // namespace Orvane::WheelSpin
