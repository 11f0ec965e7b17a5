/*
 * Shows the part that a reward gives, and tells whether the part on the card is fitted in the
 * player's teams.
 */
#include "game/cards/display/BikePartCardDisplayer.h"

#include "engine/scene/Register.h"
#include "game/cards/display/OwnReward.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/rewards/BikePartReward.h"
#include "game/tables/cards/BikePartDatabase.h"

namespace Orvane {

REGISTER_COMPONENT(BikePartCardDisplayer);

Engine::Task<> BikePartCardDisplayer::Load(std::shared_ptr<RewardSystem::Reward> reward) {
    const auto own = RewardSystem::OwnReward<RewardSystem::BikePartReward>(*this, reward);
    if (!own) co_return;
    // Set before the first wait, so the card already counts as offered while the info loads.
    SetIsOffered(true);
    SetRewardInfo(co_await own->GetRewardInfo());
    if (!IsAlive()) co_return;
    co_await Display(BikePartDatabase::GetInstance()->GetDataByID(own->BikePartID));
}

// Needs an item on the card, since Item() is dereferenced.
bool BikePartCardDisplayer::IsEquipped() const {
    return Record<AllTeamsData>().IsPartEquipped(Item()->ID);
}

}  // namespace Orvane
