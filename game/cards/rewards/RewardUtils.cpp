/*
 * Merges rewards into a list and tells whether a list already holds one. Both compare by exact
 * class first, then by currency or ID, and differ in what they accept: a BoosterReward can be
 * found in a list but is never merged, so each one added keeps its own entry.
 */
#include "game/cards/rewards/RewardUtils.h"

#include <typeinfo>

#include "game/cards/rewards/BikePartReward.h"
#include "game/cards/rewards/BoosterReward.h"
#include "game/cards/rewards/DrinkReward.h"
#include "game/cards/rewards/PilotReward.h"
#include "game/cards/rewards/StaticCurrencyReward.h"
#include "game/core/constants/Keys.h"
#include "game/core/data/DataLoadingHelper.h"

namespace Orvane::RewardSystem::RewardUtils {
namespace {

template <class... T>
bool IsAny(const Reward& reward) {
    // typeid gives the exact class of the object, so a class derived from a listed one doesn't
    // count.
    return ((typeid(reward) == typeid(T)) || ...);
}

bool IsCurrency(const Reward& reward) {
    return IsAny<CurrencyReward, StaticCurrencyReward>(reward);
}

/// Of one class, and the same card or currency.
bool IsSame(const Reward& a, const Reward& b) {
    // A CurrencyReward and a StaticCurrencyReward of one currency are therefore different and stay
    // apart.
    if (typeid(a) != typeid(b)) return false;
    if (!IsCurrency(a)) return a.ID() == b.ID();
    return static_cast<const CurrencyReward&>(a).Currency ==
           static_cast<const CurrencyReward&>(b).Currency;
}

}  // namespace

void AddOrCombineRewards(Rewards& list, std::shared_ptr<Reward> newReward) {
    const bool isCurrency = IsCurrency(*newReward);
    const bool canCombine =
        isCurrency || IsAny<PilotReward, BikePartReward, DrinkReward>(*newReward);
    // The entry in the list is changed in place and keeps its position: 50 coins and then 30 of
    // the same class leave one entry with a BaseAmount of 80. Whoever shares that entry sees the
    // new amount too.
    for (const std::shared_ptr<Reward>& present : list) {
        if (!canCombine || !IsSame(*present, *newReward)) continue;
        if (isCurrency) {
            static_cast<CurrencyReward&>(*present).BaseAmount +=
                static_cast<CurrencyReward&>(*newReward).BaseAmount;
        } else {
            present->SetAmount(present->GetAmount() + newReward->GetAmount());
        }
        return;
    }
    list.push_back(std::move(newReward));
}

bool AlreadyContainsReward(const Rewards& list, const Reward& newReward) {
    if (!IsCurrency(newReward) &&
        !IsAny<PilotReward, BikePartReward, DrinkReward, BoosterReward>(newReward))
        return false;
    return std::ranges::any_of(list,
                               [&](const auto& present) { return IsSame(*present, newReward); });
}

RewardUtilsData Data() {
    // If nothing can be loaded, the default values serve.
    return DataLoadingHelper::LoadData<RewardUtilsData>(Keys::REWARD_UTILS_DATA)
        .value_or(RewardUtilsData());
}

}  // namespace Orvane::RewardSystem::RewardUtils
