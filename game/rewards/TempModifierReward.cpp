/*
 * Grants and shows temporary modifiers of every registered kind with the same code. The subclass
 * supplies the modifier, the picture address and the name through virtual calls.
 */
#include "game/rewards/TempModifierReward.h"

#include "game/records/Edit.h"
#include "game/records/TemporaryModifiersData.h"
#include "game/rewards/RPTempModifierReward.h"
#include "game/rewards/RewardPicture.h"
#include "game/rewards/SoftCurrencyTempModifierReward.h"
#include "game/rewards/TrophyTempModifierReward.h"

namespace Orvane::RewardSystem {

// The three subclasses live in headers, so they are registered here, where it happens once and not
// in each file that includes them.
REGISTER_REWARD(SoftCurrencyTempModifierReward, "SOFT_TEMP_MODIFIER");
REGISTER_REWARD(RPTempModifierReward, "RP_TEMP_MODIFIER");
REGISTER_REWARD(TrophyTempModifierReward, "TROPHY_TEMP_MODIFIER");

void TempModifierReward::Grant() {
    // Adds one modifier per call; Amount does not enter into it.
    Edit<TemporaryModifiersData>()->AddModifier(CreateModifier());
}

Engine::Task<RewardInfo> TempModifierReward::GetRewardInfo() const {
    const std::string name(NameKey());
    const std::uint32_t amount = Amount;
    co_return RewardInfo{.Icon = co_await LoadRewardPicture(std::string(IconAddress())),
                         .RewardName = name,
                         .Amount = amount};
}

}  // namespace Orvane::RewardSystem
