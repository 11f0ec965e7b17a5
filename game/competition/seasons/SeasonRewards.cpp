/*
 * Turns the stored result of a finished season into rewards and grants them. FindClaimableSeason
 * picks a result that the loaded tables can pay, SeasonRewards::Of works out what it brings
 * without changing the record, and ClaimSeasonRewards drops the result and grants the list. A
 * caller that gets an empty list had nothing to claim, or the result brought nothing.
 */
#include "game/competition/seasons/SeasonRewards.h"

#include <algorithm>
#include <limits>

#include "engine/base/Log.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/Edit.h"
#include "game/records/economy/CurrencyUtils.h"
#include "game/rewards/boosters/BoosterDatabase.h"
#include "game/tables/competition/LeagueDatabase.h"

namespace Orvane::Season {

using GameStateSystem::SeasonResultData;
using RewardSystem::CurrencyReward;

namespace {

/// Coins and stones are usually granted without a word, but these are a prize. A copy of any other
/// kind would grant something else.
std::shared_ptr<RewardSystem::Reward> Shown(const std::shared_ptr<RewardSystem::Reward>& reward) {
    const auto* const currency = dynamic_cast<const CurrencyReward*>(reward.get());
    // The exact type is compared, since the cast also lets derived rewards through and copying one
    // as a CurrencyReward would cut off what it adds. The copy also keeps the forced popup off the
    // reward that the league's table shares.
    if (!currency || typeid(*currency) != typeid(CurrencyReward)) return reward;
    const auto prize = std::make_shared<CurrencyReward>(*currency);
    prize->ForcedShowPopup();
    return prize;
}

// With either table empty the result waits. The top cut's reward matters only to those within it:
// with TopCutPlayers at 3, ranks 0 to 2 need both rewards and rank 3 just the league's. If one is
// missing, the result waits until the league table is whole.
bool CanBePaid(const SeasonResultData& result) {
    const auto leagues = League::LeagueDatabase::GetInstance();
    if (leagues->IsEmpty() || Boosters::BoosterDatabase::GetInstance()->IsEmpty()) return false;
    const auto league = leagues->GetDataByID(result.PreviousLeagueID);
    const bool isTop = result.PreviousSeasonRank < league->TopCutPlayers;
    const bool hasAll = league->Reward && (league->TopCutReward || !isTop);
    return hasAll || leagues->IsWhole();  // or only a newer game knows his prize
}

}  // namespace

SeasonRewards SeasonRewards::Of(const SeasonResultData& result) {
    constexpr std::uint64_t Most = std::numeric_limits<std::uint32_t>::max();
    SeasonRewards rewards;
    const auto league = League::LeagueDatabase::GetInstance()->GetDataByID(result.PreviousLeagueID);
    for (const auto& reward : league->GetLeagueRewards(result.PreviousSeasonRank)) {
        rewards.All.push_back(Shown(reward));
        // Prize points to the league's own reward, not to the copy in All. Of several currency
        // rewards the last one stays.
        if (auto money = std::dynamic_pointer_cast<const CurrencyReward>(reward))
            rewards.Prize = std::move(money);
    }
    // Zero adds no reward. A reward holds 32 bits, so 5000000000 is cut to 4294967295 instead of
    // wrapping round; the amount is then read back from the reward, so that Coins and Stones tell
    // what it holds.
    const auto add = [&](CurrencyType currency, std::uint64_t base) -> std::uint64_t {
        if (base == 0) return 0;
        const auto reward = std::make_shared<CurrencyReward>(
            currency, static_cast<std::uint32_t>(std::min(base, Most)));
        reward->ForcedShowPopup();
        rewards.All.push_back(reward);
        return reward->GetAmount();
    };
    rewards.Coins = add(CurrencyType::SOFT, result.UnspentSeasonCurrency);
    // A negative streak counts as 0; cast as it is, -1 would become 4294967295.
    const auto streak = static_cast<std::uint32_t>(std::max(result.DailyStreak, 0));
    rewards.Stones = add(CurrencyType::HARD, CurrencyUtils::GetHardCurrencyFromDailyStreak(streak));
    add(CurrencyType::PREMIUM_WHEEL_SPIN, result.UnclaimedWheelTokens);
    return rewards;
}

// Results that can't be paid yet are passed over. The pointer leads into the record itself, so it
// holds only until the list changes.
const SeasonResultData* FindClaimableSeason() {
    const auto& results = Record<CurrentSeasonData>().SeasonResults;
    const auto oldest = std::ranges::find_if(results, CanBePaid);
    return oldest == results.end() ? nullptr : &*oldest;
}

RewardSystem::Rewards ClaimSeasonRewards() {
    const SeasonResultData* const result = FindClaimableSeason();
    if (!result) return {};
    // The rewards must be worked out before the claim, which drops the result that the pointer
    // leads to.
    const SeasonRewards rewards = SeasonRewards::Of(*result);
    Edit<CurrentSeasonData>()->ClaimSeasonResult(*result);
    for (const auto& reward : rewards.All) {
        reward->Grant();
        Engine::Log::Info("[BOOKING] a season's reward: " + reward->Describe());
    }
    return rewards.All;
}

}  // namespace Orvane::Season
