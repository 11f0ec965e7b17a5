/*
 * Grants copies of a pilot's card and describes that card for display. Grant writes to the
 * inventory first and then, if need be, to the first team; the other methods look the pilot up by
 * PilotID.
 */
#include "game/records/rewards/PilotReward.h"

#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/cards/AllTeamsData.h"
#include "game/records/cards/PilotDatabase.h"

namespace Orvane::RewardSystem {

REGISTER_REWARD(PilotReward, "PILOT");
namespace {

std::shared_ptr<PilotData> RiderOf(std::uint16_t id) {
    return PilotDatabase::GetInstance()->GetDataByID(id);
}

}  // namespace

void PilotReward::Grant() {
    const auto& state = GameStateSystem::GameState::Current();
    state.Inventory->Data->AddItem(*RiderOf(PilotID), Amount);
    const AllTeamsData& teams = *state.AllTeamsData;
    // The pilot is offered to the first team while that team is still incomplete; a team that is
    // set up is left as the player made it.
    if (!teams.IsValid() || teams.teamConfigs.front().IsCorrectlySetUp()) return;
    Change(teams, [&](auto& record) {
        record.teamConfigs.front().AssignPilotIfEmpty(PilotID);
        record.UpdateSelectedTeam();
    });
}

bool PilotReward::Exists() const {
    return PilotDatabase::GetInstance()->Find(PilotID) != nullptr;
}

Engine::Task<RewardInfo> PilotReward::GetRewardInfo() const {
    // The card is held and the amount copied before the wait for the sprite, so nothing of this
    // reward is read afterwards.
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
