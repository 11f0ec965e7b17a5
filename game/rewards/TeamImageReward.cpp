/*
 * Puts one profile picture into the inventory and shows it with the data of its table row. Both
 * paths look the row up by TeamImageID.
 */
#include "game/rewards/TeamImageReward.h"

#include "game/records/Edit.h"
#include "game/records/Inventory.h"
#include "game/tables/cards/TeamImageDatabase.h"

namespace Orvane::RewardSystem {

void TeamImageReward::Grant() {
    // GetAmount is fixed at 1 for this class, which is the same number that GetRewardInfo shows.
    Edit<InventoryData>()->AddItem(*TeamImageDatabase::GetInstance()->GetDataByID(TeamImageID),
                                   GetAmount());
}

Engine::Task<RewardInfo> TeamImageReward::GetRewardInfo() const {
    const auto image = TeamImageDatabase::GetInstance()->GetDataByID(TeamImageID);
    co_return RewardInfo{.ID = image->ID,
                         .Icon = co_await image->GetSpriteAsync(),
                         .RewardName = image->GetDisplayName(),
                         .Amount = 1};
}

}  // namespace Orvane::RewardSystem
