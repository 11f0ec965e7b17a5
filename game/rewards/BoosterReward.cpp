/*
 * Hands booster packs to the delivery service instead of the inventory, and takes their name,
 * look, rarity and quality from the pack's table entry.
 */
#include "game/rewards/BoosterReward.h"

#include <fmt/format.h>

#include "game/core/service/ServiceLocator.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/inventory/IBoosterDeliveryService.h"
#include "game/rewards/RewardPicture.h"
#include "game/rewards/boosters/BoosterDatabase.h"

namespace Orvane::RewardSystem {

REGISTER_REWARD(BoosterReward, "BOOSTER");
namespace {

std::shared_ptr<Boosters::BoosterData> Pack(std::uint16_t id) {
    return Boosters::BoosterDatabase::GetInstance()->GetDataByID(id);
}

}  // namespace

void BoosterReward::Grant() {
    const auto delivery =
        Service::ServiceLocator::Current().Need<Boosters::IBoosterDeliveryService>();
    // The series is looked up now, so the packs are tied to the player's most advanced one at the
    // time of the grant. They are queued before the delivery is started.
    delivery->EnqueueBoosterDelivery(BoosterID, Amount,
                                     Record<SeriesPlayerData>().GetMostAdvancedSerieID());
    delivery->StartDeliveryProcessIfNeeded();
}

bool BoosterReward::Exists() const {
    return Boosters::BoosterDatabase::GetInstance()->Find(BoosterID) != nullptr;
}

// Packs stay apart all the same: each is opened by itself.
bool BoosterReward::IsSameAs(const Reward& other) const {
    // The type is compared first, since another kind of reward may have the same ID. Amounts don't
    // matter: three packs of booster 7 are the same as one.
    return typeid(other) == typeid(*this) && other.ID() == BoosterID;
}

Engine::Task<RewardInfo> BoosterReward::GetRewardInfo() const {
    const auto pack = Pack(BoosterID);
    const std::uint32_t amount = Amount;
    co_return RewardInfo{
        .ID = pack->ID,
        .Icon = co_await LoadRewardPicture(fmt::format("IMG_BOOSTER[{}]", pack->Look())),
        .RewardName = pack->NameKey,
        .Amount = amount};
}

Orvane::Rarity BoosterReward::Rarity() const {
    return Pack(BoosterID)->Rarity;
}

Boosters::Quality BoosterReward::Quality() const {
    return Pack(BoosterID)->Quality;
}

}  // namespace Orvane::RewardSystem
