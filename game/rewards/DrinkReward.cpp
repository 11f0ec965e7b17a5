/*
 * Adds bottles to the inventory and takes name, picture and rarity from the drink's row in the
 * table. The reward keeps just the id, so each call looks the row up again.
 */
#include "game/rewards/DrinkReward.h"
#include "game/rewards/Keys.h"

#include "game/records/Edit.h"
#include "game/records/Inventory.h"
#include "game/tables/cards/DrinkDatabase.h"

namespace Orvane::RewardSystem {

REGISTER_REWARD(DrinkReward, "DRINK");
namespace {

std::shared_ptr<DrinkData> DrinkCard(std::uint16_t id) {
    return DrinkDatabase::GetInstance()->GetDataByID(id);
}

}  // namespace

void DrinkReward::Grant() {
    Edit<InventoryData>()->AddItem(*DrinkCard(DrinkID), Amount);
}

// Uses Find and not DrinkCard, because here a null result is the answer for an unknown id.
bool DrinkReward::Exists() const {
    return DrinkDatabase::GetInstance()->Find(DrinkID) != nullptr;
}

Engine::Task<RewardInfo> DrinkReward::GetRewardInfo() const {
    const auto card = DrinkCard(DrinkID);
    // Copied before the wait for the sprite; afterwards only this copy and the card are read.
    const std::uint32_t amount = Amount;
    co_return RewardInfo{.ID = card->ID,
                         .Icon = co_await card->GetSpriteAsync(),
                         .Rarity = card->Rarity,
                         .RewardName = card->NameKey,
                         .SubtitleKey = std::string(Keys::LOCA_REWARD_DRINK_BOOST),
                         .Amount = amount};
}

Orvane::Rarity DrinkReward::Rarity() const {
    return DrinkCard(DrinkID)->Rarity;
}

}  // namespace Orvane::RewardSystem
