/*
 * Shows a booster as a reward, with a background chosen by the reward's rarity and the icon from
 * its info.
 */
#include "game/cards/display/BoosterCardDisplayer.h"

#include "engine/scene/Register.h"
#include "game/cards/display/OwnReward.h"
#include "game/rewards/BoosterReward.h"

namespace Orvane {

REGISTER_COMPONENT(BoosterCardDisplayer);

Engine::Task<> BoosterCardDisplayer::Load(std::shared_ptr<RewardSystem::Reward> reward) {
    // Another kind of reward still shows its own picture.
    RewardSystem::OwnReward<RewardSystem::BoosterReward>(*this, reward);
    _rewardInfo = co_await reward->GetRewardInfo();
    // The card may have gone while the info loaded, so the images are touched after this test.
    if (!IsAlive()) co_return;
    _backgroundImage->Material =
        _cardVisualHelper->GetBackgroundMaterialForRarity(reward->Rarity());
    _boosterIcon->SetSprite(_rewardInfo.Icon);
}

}  // namespace Orvane
