/*
 * Shows whether the daily free spin is used, with a countdown while it is. The picture follows the
 * daily record and is refreshed when the button is enabled; the frame update writes only the
 * remaining time.
 */
#include "game/economy/wheel/WheelSpinMenuButton.h"

#include "engine/scene/Register.h"
#include "game/core/time/TimeExtensions.h"
#include "game/records/DailyData.h"
#include "game/records/GameState.h"

namespace Orvane::WheelSpin {

REGISTER_COMPONENT(WheelSpinMenuButton);

using GameStateSystem::DailyData;

void WheelSpinMenuButton::OnCreated() {
    Record<DailyData>().OnBecomeDirty.Add(*this, [this] { UpdateVisual(); });
}

void WheelSpinMenuButton::UpdateVisual() {
    const bool isUsed = Record<DailyData>().FreeWheelSpinRewardClaimed;
    _mainImage->SetSprite(isUsed ? _premiumSprite : _freeSprite);
    _timeRemainingContainer->SetActive(isUsed);
}

void WheelSpinMenuButton::OnFrame() {
    // The tick is not asked while the countdown is hidden.
    if (!_timeRemainingContainer->IsActive() || !_tick.IsDue()) return;
    _timeRemainingText->SetText(TimeExtensions::ToReadableString(DailyData::TimeUntilNextReset()));
}

}  // namespace Orvane::WheelSpin
