/*
 * Raises the event that asks for an advertisement panel, and shows on a widget either that
 * advertisements are left today or a countdown to the daily reset. The number of rewards is read
 * once at the start; after that, each change of the daily record compares the day's count with it.
 */
#include "game/economy/ads/AdStreakWidget.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/time/TimeExtensions.h"
#include "game/economy/ads/BookAdvertisement.h"
#include "game/economy/ads/OnAdControllerRequested.h"
#include "game/records/DailyData.h"
#include "game/records/GameState.h"

namespace Orvane {

REGISTER_COMPONENT(AdStreakRaiser);
REGISTER_COMPONENT(AdStreakWidget);

void AdStreakRaiser::OnClick() {
    EventBus<OnAdControllerRequested>::Raise({.RewardType = _rewardType});
}

void AdStreakWidget::OnStarted() {
    _rewardCount = static_cast<int>(AdRewards(_rewardType).size());
    Record<DailyData>().OnBecomeDirty.Add(*this, [this] { UpdateVisual(); });
    UpdateVisual();
}

void AdStreakWidget::OnEnabled() {
    // While the number of rewards is still 0, an update would hide both groups.
    if (_rewardCount > 0) UpdateVisual();
}

void AdStreakWidget::UpdateVisual() {
    const bool isAvailable = AdsWatchedToday(_rewardType) < _rewardCount;
    _availableGroup->SetActive(isAvailable);
    // Without any rewards the countdown stays hidden too, since waiting would bring nothing.
    _timerTextContainer->SetActive(!isAvailable && _rewardCount > 0);
}

void AdStreakWidget::OnFrame() {
    if (!_timerTextContainer->IsActive() || !_tick.IsDue()) return;
    _timerText->SetText(
        TimeExtensions::ToReadableString(GameStateSystem::DailyData::TimeUntilNextReset()));
}

}  // namespace Orvane
