/*
 * Turns a reward into a running boost: a derived class makes the modifier, and Grant hands it to
 * the player's temporary modifiers.
 */
#include "game/cards/rewards/TempModifierReward.h"

#include "game/cards/rewards/RewardPicture.h"
#include "game/gamestate/GameState.h"

namespace Orvane::RewardSystem {

void TempModifierReward::Grant() {
    GameStateSystem::GameState::Current().TemporaryModifiersData->AddModifier(CreateModifier());
}

Engine::Task<RewardInfo> TempModifierReward::GetRewardInfo() const {
    // Name and amount are copied first, so that neither is read from the reward after the wait.
    const std::string name(NameKey());
    const std::uint32_t amount = Amount;
    co_return RewardInfo{.Icon = co_await LoadRewardPicture(std::string(IconAddress())),
                         .RewardName = name,
                         .Amount = amount};
}

}  // namespace Orvane::RewardSystem
