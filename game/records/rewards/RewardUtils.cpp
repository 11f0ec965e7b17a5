/*
 * Merges, checks and describes rewards of mixed kinds. Merging and searching compare exact classes
 * through IsAny and IsSame, then the currency or the card's ID. Exists looks a reward up in the
 * database of its kind, and OnlyExisting uses it to drop what the tables offer in vain. Data reads
 * its table once and keeps it.
 */
#include "game/records/rewards/RewardUtils.h"

#include <fmt/format.h>

#include <typeinfo>

#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "game/core/constants/Keys.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/core/service/ForOneGame.h"
#include "game/records/boosters/BoosterDatabase.h"
#include "game/records/cards/BikeDatabase.h"
#include "game/records/cards/BikePartDatabase.h"
#include "game/records/cards/DrinkDatabase.h"
#include "game/records/cards/PilotDatabase.h"
#include "game/records/rewards/BikePartReward.h"
#include "game/records/rewards/BikeReward.h"
#include "game/records/rewards/BoosterReward.h"
#include "game/records/rewards/DailyBoosterReward.h"
#include "game/records/rewards/DrinkReward.h"
#include "game/records/rewards/PilotReward.h"
#include "game/records/rewards/StaticCurrencyReward.h"

namespace Orvane::RewardSystem::RewardUtils {
namespace {

template <class... T>
bool IsAny(const Reward& reward) {
    // Matches the exact class: a reward derived from one of these does not count.
    return ((typeid(reward) == typeid(T)) || ...);
}

bool IsCurrency(const Reward& reward) {
    return IsAny<CurrencyReward, StaticCurrencyReward>(reward);
}

/// Of one class, and the same card or currency.
bool IsSame(const Reward& a, const Reward& b) {
    // Equal classes make the casts below valid. It also keeps CurrencyReward and
    // StaticCurrencyReward apart, even for the same currency.
    if (typeid(a) != typeid(b)) return false;
    if (!IsCurrency(a)) return a.ID() == b.ID();
    return static_cast<const CurrencyReward&>(a).Currency ==
           static_cast<const CurrencyReward&>(b).Currency;
}

/// Also for a reward of any other kind.
template <class TReward, class TDatabase>
bool IsKnown(const Reward& reward) {
    // For another kind the database is not even asked, so a missing table fails only the rewards
    // that need it.
    return !dynamic_cast<const TReward*>(&reward) ||
           TDatabase::GetInstance()->Find(reward.ID()) != nullptr;
}

}  // namespace

// Adds to the first equal reward in the list, or appends. Bikes and boosters are not merged, so
// two of them stay two entries. The new reward must not be null.
void AddOrCombineRewards(Rewards& list, std::shared_ptr<Reward> newReward) {
    const bool isCurrency = IsCurrency(*newReward);
    const bool canCombine =
        isCurrency || IsAny<PilotReward, BikePartReward, DrinkReward>(*newReward);
    for (const std::shared_ptr<Reward>& present : list) {
        if (!canCombine || !IsSame(*present, *newReward)) continue;
        // Currencies add up their base amounts, 100 and 50 to 150, while cards use the plain
        // amount. The present reward itself is changed, so whoever shares it sees the sum.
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

// Boosters are looked for here although AddOrCombineRewards never merges them; for kinds not
// named, such as bikes, the answer is no.
bool AlreadyContainsReward(const Rewards& list, const Reward& newReward) {
    if (!IsCurrency(newReward) &&
        !IsAny<PilotReward, BikePartReward, DrinkReward, BoosterReward>(newReward))
        return false;
    return std::ranges::any_of(list,
                               [&](const auto& present) { return IsSame(*present, newReward); });
}

bool Exists(const Reward& reward) {
    try {
        return IsKnown<PilotReward, PilotDatabase>(reward) &&
               IsKnown<BikePartReward, BikePartDatabase>(reward) &&
               IsKnown<DrinkReward, DrinkDatabase>(reward) &&
               IsKnown<BikeReward, Bikes::BikeDatabase>(reward) &&
               IsKnown<BoosterReward, Boosters::BoosterDatabase>(reward) &&
               IsKnown<DailyBoosterReward, Boosters::BoosterDatabase>(reward);
    } catch (const Engine::Error&) {
        return false;  // the table itself is missing
    }
}

Rewards OnlyExisting(Rewards rewards) {
    std::erase_if(rewards, [](const std::shared_ptr<Reward>& reward) {
        // Null entries go too, and are logged as "none".
        if (reward && Exists(*reward)) return false;
        Engine::Log::Error("A table offers a reward that doesn't exist: " +
                           (reward ? Describe(*reward) : "none"));
        return true;
    });
    return rewards;
}

std::string Describe(const Reward& reward) {
    if (IsCurrency(reward))
        return fmt::format("{} {}", reward.GetAmount(),
                           Engine::EnumName(static_cast<const CurrencyReward&>(reward).Currency));
    return fmt::format("{} {} {}", reward.GetAmount(), Engine::ShortTypeName(typeid(reward)),
                       reward.ID());
}

namespace {

const ForOneGame<std::optional<RewardUtilsData>> sizes;

}  // namespace

const RewardUtilsData& Data() {
    // Without a table the defaults are stored, so the load is not tried again at the next call.
    if (!*sizes)
        *sizes = DataLoadingHelper::LoadData<RewardUtilsData>(Keys::REWARD_UTILS_DATA)
                     .value_or(RewardUtilsData());
    return **sizes;
}

}  // namespace Orvane::RewardSystem::RewardUtils
