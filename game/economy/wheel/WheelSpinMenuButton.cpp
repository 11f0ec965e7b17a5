#include "game/economy/wheel/WheelSpinMenuButton.h"

#include "engine/base/Time.h"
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
    const double now = Engine::Time::RealTime();
    if (!_timeRemainingContainer->IsActive() || now < _nextTick) return;
    _nextTick = now + 1;
    _timeRemainingText->SetText(TimeExtensions::ToReadableString(DailyData::TimeUntilNextReset()));
}

}  // namespace Orvane::WheelSpin
