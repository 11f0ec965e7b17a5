/*
 * Hands packs over to the delivery service instead of opening them or putting them into the
 * inventory itself. The series is fixed at the moment of granting, from the one played last, and
 * travels with the order. The booster table answers whether the pack exists and what it is called.
 */
#include "game/rewards/DailyBoosterReward.h"

#include <fmt/format.h>

#include <algorithm>

#include "game/core/service/ServiceLocator.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/inventory/IBoosterDeliveryService.h"
#include "game/rewards/RewardPicture.h"
#include "game/rewards/boosters/BoosterDatabase.h"

namespace Orvane::RewardSystem {

REGISTER_REWARD(DailyBoosterReward, "DAILY_BOOSTER");

void DailyBoosterReward::Grant() {
    constexpr std::uint16_t FirstSerie = 1;  // before the first duel
    const std::uint16_t lastPlayed = Record<SeriesPlayerData>().LastPlayedSerieID;
    const auto delivery =
        Service::ServiceLocator::Current().Need<Boosters::IBoosterDeliveryService>();
    // A last played series of 0 is raised to 1; series 4 stays 4. The order must be queued before
    // the delivery is started below.
    delivery->EnqueueBoosterDelivery(BoosterID, Amount, std::max(lastPlayed, FirstSerie));
    delivery->StartDeliveryProcessIfNeeded();
}

bool DailyBoosterReward::Exists() const {
    // Find gives null for an id that is not in the table, and OnlyExisting then drops the reward.
    return Boosters::BoosterDatabase::GetInstance()->Find(BoosterID) != nullptr;
}

Engine::Task<RewardInfo> DailyBoosterReward::GetRewardInfo() const {
    // Higher ids share the last picture: pack 2 shows IMG_BOOSTER[2], pack 7 shows IMG_BOOSTER[3].
    constexpr std::uint16_t LastPicture = 3;
    const auto pack = Boosters::BoosterDatabase::GetInstance()->GetDataByID(BoosterID);
    const std::uint32_t amount = Amount;
    co_return RewardInfo{.ID = pack->ID,
                         .Icon = co_await LoadRewardPicture(
                             fmt::format("IMG_BOOSTER[{}]", std::min(pack->ID, LastPicture))),
                         .Rarity = Orvane::Rarity::COMMON,
                         .RewardName = pack->NameKey,
                         .Amount = amount};
}

}  // namespace Orvane::RewardSystem
