/*
 * Fills a rung from the table with Load, then redraws its lock, bar and reward states from the
 * progress with each UpdateDisplay, which relies on the level that Load has kept.
 */
#include "game/economy/race_pass/RacePassLevelDisplayer.h"

#include "engine/scene/Register.h"

namespace Orvane::RacePass {

REGISTER_COMPONENT(RacePassLevelDisplayer);

using RewardSystem::UI::ClaimableRewardDisplayer;

namespace {

void LoadReward(ClaimableRewardDisplayer& slot,
                const std::shared_ptr<RewardSystem::Reward>& reward) {
    // A side without a reward is hidden and loads nothing.
    const bool exists = reward && reward->Exists();
    slot.GetObject().SetActive(exists);
    if (exists) slot.RewardDisplayer->Load(reward).Forget("a reward of the race pass");
}

}  // namespace

void RacePassLevelDisplayer::Load(const RacePassLevelData& level) {
    _level = level.ID;
    _levelText->SetText(std::to_string(_level + 1));
    LoadReward(*FreeRewardDisplayer, level.FreeReward);
    LoadReward(*PremiumRewardDisplayer, level.PremiumReward);
}

void RacePassLevelDisplayer::UpdateDisplay(const RacePassPlayerData& progress) {
    // Level counts the levels reached, while _level starts at 0: at Level 3, rungs 0 and 1 have a
    // full bar, rung 2 a half one and rung 3 an empty one.
    const bool isUnlocked = _level < progress.Level;
    const bool isLastUnlocked = _level + 1u == progress.Level;
    _unlockedLevelImage->SetActive(isUnlocked);
    _progressBarImage->Fill = isLastUnlocked ? 0.5f : isUnlocked ? 1.0f : 0.0f;
    FreeRewardDisplayer->SetState(StateOfReward(progress, _level, false));
    PremiumRewardDisplayer->SetState(StateOfReward(progress, _level, true));
}

}  // namespace Orvane::RacePass
