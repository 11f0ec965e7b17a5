/*
 * Shows the day's rewards as a row of cards and keeps their states in step with the DailyData
 * record. Load rebuilds the cards from the record's rewards, and UpdateUI only sets states, the
 * line and the countdown's visibility. A change in the record leads to one or the other, depending
 * on whether the rewards themselves differ. The index of a card is the reward's place throughout,
 * from StateOf to ClaimDailyRewards.
 */
#include "game/menu/hub/DailyRewardsDisplayer.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "engine/ui/CanvasGroup.h"
#include "game/core/events/EventBus.h"
#include "game/core/time/TimeExtensions.h"
#include "game/core/utils/SceneObjectExtensions.h"
#include "game/economy/rewards/ClaimDailyRewards.h"
#include "game/menu/onboarding/CompleteOnboarding.h"
#include "game/records/DailyData.h"
#include "game/records/GameState.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane {

REGISTER_COMPONENT(DailyRewardsDisplayer);

using GameStateSystem::DailyData;
using RewardSystem::UI::ClaimState;

namespace {

// Places count from 0. With one reward claimed and three wins, place 0 is Claimed, 1 and 2 are
// Claimable, 3 is Next and 4 is Locked. Places 1 and 2 are Locked instead while
// AreDailyRewardsKnown says no.
ClaimState StateOf(std::uint32_t reward, const DailyData& day) {
    if (reward < day.DailyRewardsClaimed) return ClaimState::Claimed;
    if (reward < day.RaceWins)
        return AreDailyRewardsKnown() ? ClaimState::Claimable : ClaimState::Locked;
    return reward == day.RaceWins ? ClaimState::Next : ClaimState::Locked;
}

}  // namespace

void DailyRewardsDisplayer::OnStarted() {
    // In the tutorial no duel counts.
    GetObject().SetActive(!OnboardingUtils::IsInTutorial());
    EventBus<OnboardingCompletedEvent>::Register(*this, [this] { GetObject().SetActive(true); });
    Load();
    // At noon and at midnight there are others.
    Record<DailyData>().OnBecomeDirty.Add(*this, [this] {
        // A win or a claim leaves the rewards the same, so the cards stay and only their states
        // change.
        if (Record<DailyData>().GetDailyRewards() == _rewards) return UpdateUI();
        Load();
    });
}

void DailyRewardsDisplayer::Load() {
    RewardContainer->DestroyChildren();
    // These refer to the cards just destroyed, so they go along with them.
    _rewardDisplayers.clear();
    _rewards = Record<DailyData>().GetDailyRewards();
    std::uint32_t place = 0;
    for (const auto& reward : _rewards) {
        auto& slot =
            RewardTemplate->Copy<RewardSystem::UI::ClaimableRewardDisplayer>(*RewardContainer);
        slot.GetObject().SetName(std::to_string(place + 1));
        // An empty reward still gets a card, though a hidden one. Leaving it out would shift the
        // places of those after it.
        slot.GetObject().SetActive(reward != nullptr);
        if (reward) slot.RewardDisplayer->Load(reward).Forget("a daily reward");
        // The place is captured by value, so each card keeps its own number while the counter
        // moves on.
        slot.OnRewardClicked.Add(*this, [place] { ClaimDailyRewards(place); });
        _rewardDisplayers.push_back(&slot);
        ++place;
    }
    Utils::SetParentActive(Line->GetObject(), std::ranges::any_of(_rewards, [](const auto& reward) {
                               return reward != nullptr;
                           }));
    UpdateUI();
}

void DailyRewardsDisplayer::UpdateUI() {
    const DailyData& day = Record<DailyData>();
    for (std::uint32_t i = 0; i < _rewardDisplayers.size(); ++i) {
        if (!_rewardDisplayers[i]) continue;
        const ClaimState state = StateOf(i, day);
        _rewardDisplayers[i]->SetState(state);
        // A tap on any other one is a tap on the row.
        _rewardDisplayers[i]->GetObject().GetOrAdd<Engine::CanvasGroup>().IsInteractable =
            state == ClaimState::Claimable;
    }
    // From the first reward to the last one that is open.
    const auto steps = static_cast<float>(_rewardDisplayers.size()) - 1;
    // With five cards and three wins this gives (3 - 1) / 4 = 0.5, the middle card. The wins
    // become a float before the subtraction, so that none gives -1, which is clamped to 0, and
    // doesn't wrap around.
    Line->Fill = std::clamp((static_cast<float>(day.RaceWins) - 1) / steps, 0.0f, 1.0f);
    // This also switches the countdown on and off, since OnFrame writes it only while the label is
    // active.
    Utils::SetParentActive(DailyResetTimerText->GetObject(), day.FinishedDailyRewards());
}

void DailyRewardsDisplayer::AutoClaimNextReward() {
    // The number already claimed is also the place of the first unclaimed one: after two claims,
    // places 0 and 1 are done and 2 is next.
    const std::uint32_t next = Record<DailyData>().DailyRewardsClaimed;
    if (next >= _rewardDisplayers.size()) return;
    if (StateOf(next, Record<DailyData>()) != ClaimState::Claimable) return;
    // Goes through the card's button, as a tap would, rather than claiming directly.
    if (_rewardDisplayers[next]) _rewardDisplayers[next]->ClaimButton->Click();
}

void DailyRewardsDisplayer::OnFrame() {
    if (!DailyResetTimerText->GetObject().IsActiveInScene() || !_tick.IsDue()) return;
    DailyResetTimerText->SetText(
        TimeExtensions::ToReadableString(GameStateSystem::DailyData::TimeUntilNextRewards()));
}

}  // namespace Orvane
