/*
 * Shows the bike that a reward gives: Load keeps the reward's info, then displays the data found
 * by the bike's ID.
 */
#include "game/cards/display/BikeCardDisplayer.h"

#include "engine/scene/Register.h"
#include "game/cards/display/OwnReward.h"
#include "game/rewards/BikeReward.h"
#include "game/tables/cards/BikeDatabase.h"

namespace Orvane {

REGISTER_COMPONENT(BikeCardDisplayer);

Engine::Task<> BikeCardDisplayer::Load(std::shared_ptr<RewardSystem::Reward> reward) {
    const auto own = RewardSystem::OwnReward<RewardSystem::BikeReward>(*this, reward);
    // Null when there is no bike reward to show.
    if (!own) co_return;
    _rewardInfo = co_await own->GetRewardInfo();
    // The card may have gone during the wait.
    if (!IsAlive()) co_return;
    co_await Display(Bikes::BikeDatabase::GetInstance()->GetDataByID(own->BikeID));
}

}  // namespace Orvane
