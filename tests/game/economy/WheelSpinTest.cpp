#include "game/cards/PlayerTest.h"
#include "game/economy/wheel/WheelConfigBuilder.h"
#include "game/economy/wheel/WheelDatabase.h"
#include "game/economy/wheel/WheelSpinConfigManager.h"

namespace Orvane::WheelSpin {
namespace {

using WheelSpinTest = PlayerTest;

std::vector<const RewardSystem::Reward*> RewardsOf(const WheelConfigData& config) {
    std::vector<const RewardSystem::Reward*> rewards;
    for (const WheelEntryData& entry : config.Entries)
        rewards.push_back(entry.Reward.get());
    return rewards;
}

TEST_F(WheelSpinTest, AWheelStaysUntilItIsSpunOrTheDayIsOver) {
    const auto wheel = [](std::uint32_t spins) {
        return RewardsOf(WheelConfigBuilder::GetConfig(true, 3, spins));
    };
    const auto rewards = wheel(0);
    ASSERT_EQ(rewards.size(), 6u);
    const RewardSystem::Rewards& rare =
        WheelDatabase::GetInstance()->GetSeries(3)->Free.RareRewards;
    for (std::size_t i = 0; i < rewards.size(); ++i) {
        const bool isRare = std::ranges::any_of(
            rare, [&](const auto& reward) { return reward.get() == rewards[i]; });
        EXPECT_EQ(isRare, i < 2) << i;
        EXPECT_EQ(std::ranges::count(rewards, rewards[i]), 1);
    }
    EXPECT_EQ(wheel(0), rewards);
    EXPECT_NE(wheel(1), rewards);
    Engine::Time::Skip(24 * 3600);
    EXPECT_NE(wheel(0), rewards);
}

TEST_F(WheelSpinTest, TheDaysFreeSpinIsFollowedByTheOtherWheel) {
    WheelSpinConfigManager wheel(6);
    EXPECT_TRUE(wheel.GetOrLoadConfig(false, 1, 0).Free);
    EXPECT_TRUE(wheel.GetSpinResult().Success);
    EXPECT_FALSE(wheel.SwitchToPremiumConfig().Free);
    EXPECT_TRUE(State().DailyData->FreeWheelSpinRewardClaimed);

    WheelSpinConfigManager largerScene(7);
    EXPECT_EQ(largerScene.GetOrLoadConfig(true, 1, 0).Entries.size(), 7u);
    EXPECT_FALSE(largerScene.Config().Free);
}

}  // namespace
}  // namespace Orvane::WheelSpin
