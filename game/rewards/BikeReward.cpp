/*
 * Puts a bike into the inventory and describes it for display from its card. Exists asks the table
 * whether the ID is known; the other methods use the card unchecked and so need a known ID.
 */
#include "game/rewards/BikeReward.h"

#include "game/records/Edit.h"
#include "game/records/Inventory.h"
#include "game/rewards/Keys.h"
#include "game/tables/cards/BikeDatabase.h"

namespace Orvane::RewardSystem {

REGISTER_REWARD(BikeReward, "BIKE");
namespace {

auto BikeOf(std::uint16_t id) {
    return Bikes::BikeDatabase::GetInstance()->GetDataByID(id);
}

}  // namespace

void BikeReward::Grant() {
    Edit<InventoryData>()->AddItem(*BikeOf(BikeID), Amount);
}

bool BikeReward::Exists() const {
    return Bikes::BikeDatabase::GetInstance()->Find(BikeID) != nullptr;
}

Engine::Task<RewardInfo> BikeReward::GetRewardInfo() const {
    const auto card = BikeOf(BikeID);
    // Taken before the picture loads, so the info shows the amount from before the wait. The local
    // card likewise keeps its data alive until then.
    const std::uint32_t amount = Amount;
    co_return RewardInfo{.ID = card->ID,
                         .Icon = co_await card->GetSpriteAsync(),
                         .Rarity = card->Rarity,
                         .RewardName = card->NameKey,
                         .SubtitleKey = std::string(Keys::LOCA_REWARD_NEW_BIKE),
                         .Amount = amount};
}

Orvane::Rarity BikeReward::Rarity() const {
    return BikeOf(BikeID)->Rarity;
}

}  // namespace Orvane::RewardSystem
