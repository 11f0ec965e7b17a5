/*
 * Shows a temporary boost as a reward, with its icon, its name and how long it lasts. Load fetches
 * the info, fills the widgets and keeps the minutes, from which ShowDuration writes the text again
 * when the language changes.
 */
#include "game/cards/display/TmpBoostCardDisplayer.h"

#include "engine/assets/Localisation.h"
#include "engine/scene/Register.h"
#include "game/cards/display/OwnReward.h"
#include "game/core/time/TimeExtensions.h"
#include "game/rewards/TempModifierReward.h"

namespace Orvane {

REGISTER_COMPONENT(TmpBoostCardDisplayer);

// 45 gives only minutes, and 125 gives 2 hours and 5 minutes. 0 still gives a text, with 0
// minutes.
std::string TmpBoostCardDisplayer::DurationText(std::int32_t minutes) {
    constexpr std::int32_t Hour = 60;
    const TimeExtensions::DurationUnits units = TimeExtensions::CurrentDurationUnits();
    std::string text = minutes >= Hour ? fmt::format("{} {} ", minutes / Hour, units.Hour) : "";
    if (minutes < Hour || minutes % Hour != 0)
        text += fmt::format("{} {}", minutes % Hour, units.LongMinute);
    return text;
}

void TmpBoostCardDisplayer::OnCreated() {
    // The duration is a finished text, not a key, so it has to be built again with the new
    // language's units.
    Engine::Localisation::LocaleSelected().Add(*this, [this](const auto&) { ShowDuration(); });
}

void TmpBoostCardDisplayer::ShowDuration() {
    if (_durationBoost && _minutes > 0) _durationBoost->SetText(DurationText(_minutes));
}

Engine::Task<> TmpBoostCardDisplayer::Load(std::shared_ptr<RewardSystem::Reward> reward) {
    const auto own = RewardSystem::OwnReward<RewardSystem::TempModifierReward>(*this, reward);
    if (!own) co_return;
    _rewardInfo = co_await own->GetRewardInfo();
    // The widgets are left alone if the card has gone during the wait.
    if (!IsAlive()) co_return;
    _boostIcon->SetSprite(_rewardInfo.Icon);
    if (_boostType) _boostType->SetKey(_rewardInfo.RewardName);
    _minutes = own->DurationInMinutes;
    ShowDuration();
}

}  // namespace Orvane
