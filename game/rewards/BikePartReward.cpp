/*
 * Adds copies of a part to the inventory and, while the first line-up is short of parts, offers it
 * the part as well. Its display data comes from the part's card, with a picture chosen by type.
 */
#include "game/rewards/BikePartReward.h"

#include "game/records/AllTeamsData.h"
#include "game/records/Edit.h"
#include "game/records/Inventory.h"
#include "game/rewards/RewardPicture.h"
#include "game/tables/cards/BikePartDatabase.h"

namespace Orvane::RewardSystem {

REGISTER_REWARD(BikePartReward, "BIKEPART");
namespace {

std::shared_ptr<BikePartData> Card(std::uint16_t id) {
    return BikePartDatabase::GetInstance()->GetDataByID(id);
}

}  // namespace

void BikePartReward::Grant() {
    Edit<InventoryData>()->AddItem(*Card(BikePartID), Amount);
    // Asking HasAllParts first keeps a full line-up from running into the error that
    // AssignPartIfEmpty logs. A part whose type is already fitted still changes nothing there.
    const AllTeamsData& teams = Record<AllTeamsData>();
    // One that lacks a rider may already ride with the usual parts.
    if (!teams.IsValid() || teams.teamConfigs.front().HasAllParts()) return;
    Edit<AllTeamsData>()->teamConfigs.front().AssignPartIfEmpty(BikePartID);
}

bool BikePartReward::Exists() const {
    return BikePartDatabase::GetInstance()->Find(BikePartID) != nullptr;
}

Engine::Task<RewardInfo> BikePartReward::GetRewardInfo() const {
    const auto card = Card(BikePartID);
    // Read before the wait for the picture, so a change of Amount meanwhile doesn't show.
    const std::uint32_t amount = Amount;
    co_return RewardInfo{.ID = card->ID,
                         .Icon = co_await LoadRewardPicture("IMG_PARTS_PLACEHOLDER_" +
                                                            Engine::EnumName(card->BikePartType)),
                         .Rarity = card->Rarity,
                         .RewardName = card->NameKey,
                         .Amount = amount};
}

Orvane::Rarity BikePartReward::Rarity() const {
    return Card(BikePartID)->Rarity;
}

}  // namespace Orvane::RewardSystem
