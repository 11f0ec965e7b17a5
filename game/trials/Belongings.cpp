/*
 * Describes what the player has in two ways: as one line of text to compare before and after, and
 * as a few counts to calculate with. Belongings reads many records of the game state, including
 * what was claimed or bought. Wealth keeps only balances, packs and copies; a trial can take it
 * with Now, apply rewards and costs, and compare the result with a later Now. Neither changes the
 * player's records.
 */
#include "game/trials/Belongings.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "engine/base/Reflection.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/CurrencyData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/records/StatsData.h"
#include "game/rewards/BoosterReward.h"
#include "game/rewards/CurrencyReward.h"
#include "game/rewards/DailyBoosterReward.h"
#include "game/rewards/TempModifierReward.h"

namespace Orvane::Trials {

using GameStateSystem::GameState;
using namespace RewardSystem;

// The line is meant for comparing, not for parsing, since some numbers stand side by side without
// a separator. The records are dereferenced unchecked, so the game state must be loaded.
std::string Belongings() {
    const GameState& state = GameState::Current();
    const GameStateSystem::DailyData& day = *state.DailyData;
    std::string line = fmt::format("{}", fmt::join(Wealth::Now().Balances, " "));
    for (const auto& item : state.Inventory->Data->Items)
        line += fmt::format(" {}:{}", static_cast<int>(item.ID), item.Duplicates);
    line += fmt::format(" {} packs", state.Inventory->Data->WaitingBoosters.size());
    // The day's purchases come before the season's, each as count and id: 3 of offer 7 give "
    // 3x7".
    for (const auto& counts : {day.BoughtShopElements, state.SeasonData->BoughtShopElements})
        for (const auto& [id, count] : counts)
            line += fmt::format(" {}x{}", count, id);
    line += fmt::format(" {} rewards", day.DailyRewardsClaimed);
    for (const auto& ads : day.AdDatas.Datas)
        line += fmt::format(" {} ads", ads.AdsWatchedToday);
    line +=
        fmt::format(" {} spins, {}", state.Stats->WheelSpinned, Engine::ToJson(day.WheelReward));
    for (const auto& [type, claimed] : state.ChallengesGameStateData->ChallengesClaimed)
        line += fmt::format(" {} challenges", fmt::join(claimed, ","));
    const auto& pass = *state.SeasonRacePassPlayerData;
    // The flags are written as 1 or 0 right after the level: level 12 with only the free reward
    // taken gives " 1210".
    for (const auto& [level, claim] : pass.LevelClaimsDict)
        line +=
            fmt::format(" {}{:d}{:d}", level, claim.FreeRewardClaimed, claim.PremiumRewardClaimed);
    line += fmt::format(" {} tokens", pass.WheelSpinTokenClaimed);
    return line;
}

Wealth Wealth::Now() {
    const GameState& state = GameState::Current();
    const GameStateSystem::CurrencyData& balances = *state.CurrencyData;
    // The order must match the values of CurrencyType, because Add and Pay use these as the index.
    return {
        .Balances = {balances.Soft, balances.Hard, balances.Season, balances.PremiumWheelSpin},
        .Packs = state.Inventory->Data->WaitingBoosters.size(),
        .Copies = static_cast<std::uint64_t>(
            state.Inventory->Data->GetTotalItems(std::span<const DataType>())),
    };
}

// Sorts a reward into one of the three counts. Packs are recognised by data type or by class, and
// must be tested before the last branch, which takes whatever is left as copies. A temporary
// modifier is left out there, so it changes no count.
void Wealth::Add(const Reward& reward) {
    const std::uint32_t amount = reward.GetAmount();
    if (const auto* const currency = dynamic_cast<const CurrencyReward*>(&reward)) {
        Balances[static_cast<std::size_t>(currency->Currency)] += amount;
    } else if (reward.DataType() == DataType::BOOSTER ||
               dynamic_cast<const DailyBoosterReward*>(&reward)) {
        Packs += amount;
    } else if (!dynamic_cast<const TempModifierReward*>(&reward)) {
        Copies += amount;
    }
}

void Wealth::Pay(const Shop::Utils::Cost& cost) {
    // The balance must cover the cost: it is unsigned, so 5 less 8 would wrap to a huge number
    // instead of going below 0.
    Balances[static_cast<std::size_t>(cost.CurrencyType)] -= cost.Amount;
}

std::string Wealth::ToString() const {
    return fmt::format("{} coins, {} gems, {} tickets, {} tokens, {} packs and {} cards",
                       Balances[0], Balances[1], Balances[2], Balances[3], Packs, Copies);
}

}  // namespace Orvane::Trials
