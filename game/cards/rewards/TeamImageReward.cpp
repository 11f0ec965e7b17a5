/*
 * Finds the team image by TeamImageID, to put it into the inventory or to describe it with its
 * sprite and name. The ID must be in the database, as the result is used without a check.
 */
#include "game/cards/rewards/TeamImageReward.h"

#include "game/cards/TeamImageDatabase.h"
#include "game/gamestate/GameState.h"

namespace Orvane::RewardSystem {

void TeamImageReward::Grant() {
    GameStateSystem::GameState::Current().Inventory->Data->AddItem(
        *TeamImageDatabase::GetInstance()->GetDataByID(TeamImageID), GetAmount());
}

Engine::Task<RewardInfo> TeamImageReward::GetRewardInfo() const {
    const auto image = TeamImageDatabase::GetInstance()->GetDataByID(TeamImageID);
    co_return RewardInfo{.ID = image->ID,
                         .Icon = co_await image->GetSpriteAsync(),
                         .RewardName = image->GetDisplayName(),
                         .Amount = 1};
}

}  // namespace Orvane::RewardSystem
