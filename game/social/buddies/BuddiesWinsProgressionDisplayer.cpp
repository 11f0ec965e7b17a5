/*
 * Shows the points won with buddies as a gauge with a milestone for each reward. Changes to
 * BuddiesData or to the friends list call Refresh, which starts UpdateGauge without waiting for
 * it. UpdateGauge fetches the points, stores _value and _maxValue and then places the milestones,
 * which depend on both.
 */
#include "game/social/buddies/BuddiesWinsProgressionDisplayer.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/utils/TransformExtensions.h"
#include "game/records/BuddiesData.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/IGameStateService.h"
#include "game/records/social/IFriendService.h"

namespace Orvane {

REGISTER_COMPONENT(BuddiesWinsProgressionDisplayer);

using namespace Engine;

void BuddiesWinsProgressionDisplayer::OnStarted() {
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    if (!services.Has<GameStateSystem::IGameStateService>()) return;
    Record<BuddiesData>().OnBecomeDirty.Add(*this, &BuddiesWinsProgressionDisplayer::Refresh);
    if (services.Has<Friends::IFriendService>()) FollowFriends();
}

void BuddiesWinsProgressionDisplayer::FollowFriends() {
    // A buddy has won, or is none any more.
    Service::ServiceLocator::Current().Need<Friends::IFriendService>()->OnFriendListUpdated.Add(
        *this, &BuddiesWinsProgressionDisplayer::Refresh);
}

void BuddiesWinsProgressionDisplayer::Refresh() {
    UpdateGauge().Forget("[BUDDIES] the gauge");
}

void BuddiesWinsProgressionDisplayer::AddDebugProgression(int count) {
    Edit<BuddiesData>()->AddDebugProgression(static_cast<std::uint32_t>(count));
}

Task<> BuddiesWinsProgressionDisplayer::UpdateGauge() {
    // Refreshes can overlap while the points are awaited. A run that a newer one has overtaken
    // stops before it touches the display, so an old value can't replace a newer one.
    const Latest::Run run = _updates.Begin();
    const std::uint32_t value = co_await BuddiesData::GetBuddiesProgression();
    if (run.IsOutdated()) co_return;
    _maxValue = BuddiesData::GetMaxBuddiesPoints();
    // The text and the fill stop at the end of the gauge: 130 points of 120 show as 120.
    _value = std::min(value, _maxValue);
    _gaugeValue->Text = std::to_string(_value);
    Utils::SetSliderPercentageSize(_gaugeFill->GetObject(), static_cast<float>(_value),
                                   static_cast<float>(_maxValue));
    SetupMilestones();
}

void BuddiesWinsProgressionDisplayer::SetupMilestones() {
    const std::vector<BuddiesReward>& rewards = BuddiesData::GetBuddiesRewards();
    // Milestones are only added, never destroyed. If there are fewer rewards later, the loop below
    // hides the spare ones and skips them before rewards[i] would be read out of range.
    while (_spawnedMilestones.size() < rewards.size())
        _spawnedMilestones.push_back(
            &_milestoneTemplate->Copy<BuddyMilestoneItem>(_milestonesContainer->GetObject()));
    for (std::size_t i = 0; i < _spawnedMilestones.size(); ++i) {
        BuddyMilestoneItem& item = *_spawnedMilestones[i];
        item.GetObject().SetActive(i < rewards.size());
        if (i >= rewards.size()) continue;
        const std::uint32_t points = rewards[i].PointToUnlock;
        // A reward at 30 points on a gauge of 120 sits at 0.25; one beyond the maximum is held at
        // the end, 1.
        item.SetPosition(
            std::min(static_cast<float>(points) / static_cast<float>(_maxValue), 1.0f));
        // Can be unlocked only if there is a reward and the points suffice. Claims count from the
        // first reward on: with 2 claimed, items 0 and 1 are marked.
        item.SetData(points, rewards[i].Reward && _value >= points,
                     i < Record<BuddiesData>().BuddiesRewardsClaimed);
    }
}

}  // namespace Orvane
