/*
 * Adds copies of a rider to the inventory and, while the first team is not correctly set up,
 * offers him a place in it. The teams are read first and opened for editing only if that place may
 * be needed.
 */
#include "game/rewards/PilotReward.h"

#include "game/records/AllTeamsData.h"
#include "game/records/Edit.h"
#include "game/records/Inventory.h"
#include "game/tables/cards/PilotDatabase.h"

namespace Orvane::RewardSystem {

REGISTER_REWARD(PilotReward, "PILOT");
namespace {

std::shared_ptr<PilotData> RiderOf(std::uint16_t id) {
    return PilotDatabase::GetInstance()->GetDataByID(id);
}

}  // namespace

void PilotReward::Grant() {
    Edit<InventoryData>()->AddItem(*RiderOf(PilotID), Amount);
    const AllTeamsData& present = Record<AllTeamsData>();
    // The order counts: IsValid is asked before front() touches the list. A team that is set up
    // correctly is left alone.
    if (!present.IsValid() || present.teamConfigs.front().IsCorrectlySetUp()) return;
    Edit<AllTeamsData> teams;
    // The rider is assigned before the selected team is updated, so that the update works on the
    // new line-up.
    teams->teamConfigs.front().AssignPilotIfEmpty(PilotID);
    teams->UpdateSelectedTeam();
}

// An unknown id gives null here, which lets OnlyExisting remove the reward.
bool PilotReward::Exists() const {
    return PilotDatabase::GetInstance()->Find(PilotID) != nullptr;
}

Engine::Task<RewardInfo> PilotReward::GetRewardInfo() const {
    const auto card = RiderOf(PilotID);
    const std::uint32_t amount = Amount;
    co_return RewardInfo{.ID = card->ID,
                         .Icon = co_await card->GetSpriteAsync(),
                         .Rarity = card->Rarity,
                         .RewardName = card->GetDisplayName(),
                         .Amount = amount};
}

Orvane::Rarity PilotReward::Rarity() const {
    return RiderOf(PilotID)->Rarity;
}

}  // namespace Orvane::RewardSystem
