/*
 * Lays out the wheel by weighted draws from a series' table. Nothing is stored: the seed comes
 * from the UTC day and the number of spins, so the same arguments on the same day draw the same
 * rewards from an unchanged table. Rare rewards are placed first and ordinary ones after them,
 * with one generator running through both, so a change in the order or number of draws changes the
 * whole wheel.
 */
#include "game/economy/wheel/WheelConfigBuilder.h"

#include <algorithm>

#include "game/economy/wheel/WheelDatabase.h"
#include "game/rewards/CurrencyReward.h"
#include "game/rewards/RewardUtils.h"

namespace Orvane::WheelSpin::WheelConfigBuilder {

using Engine::DateTime;
using Engine::Random;
using RewardSystem::Reward;
using RewardSystem::Rewards;

namespace {

/// Another one each day and after each spin.
int SeedOf(const DateTime& now, std::uint32_t wheelSpinned) {
    // Whole days, so the seed changes at midnight UTC.
    const auto day = static_cast<std::uint32_t>(now.Ticks() / Engine::TimeSpan::TicksPerDay);
    // Unsigned, so the products may wrap; signed ones would overflow.
    const std::uint32_t mixed = (day * 2654435761u) ^ (wheelSpinned * 2246822519u);
    // The shift binds before the xor. The mask clears the top bit, so the seed is never negative.
    return static_cast<int>((mixed ^ mixed >> 15) & 0x7FFFFFFF);
}

/// Each row once, before any comes again.
void AddDrawn(WheelConfigData& config, const Rewards& offered, std::int32_t count, Random& random) {
    // With nothing left to offer, the loop ends at once and the places stay unfilled.
    const Rewards pool = RewardSystem::RewardUtils::OnlyExisting(offered);
    Rewards left;
    for (std::int32_t i = 0; i < count && !pool.empty(); ++i) {
        // Three rows for five places: each comes once, then two of them a second time.
        if (left.empty()) left = pool;
        const std::shared_ptr<Reward> drawn = GetWeightedRandomReward(left, random);
        // One taken from `left` is always found there, as `left` was refilled if it was empty.
        left.erase(std::ranges::find(left, drawn));
        // Counts on from what is there, so the second call continues after the rare ones.
        const auto place = static_cast<std::int32_t>(config.Entries.size());
        config.Entries.push_back({.ID = place, .Reward = drawn, .SlotIndex = place});
    }
}

}  // namespace

WheelConfigData GetConfig(bool free, std::uint16_t seriesID, std::uint32_t wheelSpinned) {
    const DateTime now = DateTime::UtcNow();
    WheelConfigData config{.LastUpdated = now, .Free = free, .ID = std::to_string(seriesID)};
    const std::shared_ptr<WheelDatabase> wheel = WheelDatabase::GetInstance();
    const std::shared_ptr<WheelSpinSeriesReward> serie = wheel->GetSeries(seriesID);
    // The caller gets a config without entries, not an error.
    if (!serie) return config;
    const WheelRewardPool& pool = free ? serie->Free : serie->Paid;
    const std::int32_t rare = wheel->Rewards().RareRewardSlots;
    Random random(SeedOf(now, wheelSpinned));
    AddDrawn(config, pool.RareRewards, rare, random);
    // With 8 slots of which 2 are rare, 6 are drawn here. A count below 1 adds none.
    AddDrawn(config, pool.Rewards, wheel->Rewards().SlotsCount - rare, random);
    return config;
}

// Needs no table: the amounts rise by one step a slot, 100, 200, 300 and so on.
WheelConfigData GetTestConfig(bool free, std::int32_t slotsCount) {
    constexpr std::uint32_t Step = 100;  // gems
    WheelConfigData config{.LastUpdated = DateTime::UtcNow(), .Free = free, .ID = "TestConfig"};
    for (std::int32_t i = 0; i < slotsCount; ++i)
        config.Entries.push_back({.ID = i,
                                  .Name = fmt::format("Reward {0}", i + 1),
                                  .Reward = std::make_shared<RewardSystem::CurrencyReward>(
                                      CurrencyType::HARD, Step * static_cast<std::uint32_t>(i + 1)),
                                  .SlotIndex = i});
    return config;
}

// Walks through the weights and takes each from the draw until it fits. With weights 1, 3 and 6 a
// draw of 4 becomes 3, then 0, and picks the third.
std::shared_ptr<Reward> GetWeightedRandomReward(const Rewards& rewards, Random& random) {
    if (rewards.empty()) return nullptr;
    const auto weight = [](const std::shared_ptr<Reward>& reward) {
        // A null entry or a negative weight counts as 0, so it neither shifts the others nor is
        // picked by the walk below.
        return reward ? std::max(reward->Weight, 0) : 0;
    };
    int total = 0;
    for (const std::shared_ptr<Reward>& reward : rewards)
        total += weight(reward);
    int draw = random.Integer(0, total);
    for (const std::shared_ptr<Reward>& reward : rewards) {
        if (draw < weight(reward)) return reward;
        draw -= weight(reward);
    }
    // Reached when all weights are 0, since no draw is below 0 then.
    return rewards.back();
}

}  // namespace Orvane::WheelSpin::WheelConfigBuilder
