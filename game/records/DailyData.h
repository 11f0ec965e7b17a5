#pragma once

#include "engine/base/OrderedMap.h"
#include "game/records/IGameStateData.h"
#include "game/records/economy/AdStreakDatas.h"
#include "game/tables/cards/InventoryItemID.h"
#include "game/tables/economy/Reward.h"

namespace Orvane::GameStateSystem {

/// What begins afresh every day, or twice a day.
class DailyData : public IGameStateData {
public:
    DailyData();

    std::uint32_t RaceWins = 0;
    std::uint32_t DailyRewardsClaimed = 0;
    bool FreeWheelSpinRewardClaimed = false;
    std::uint32_t DailyRewardIndex = 0;  // where today's rewards begin in their list
    std::uint32_t AdSeriesUnlocks = 0;   // entry fees paid by advertisements; never reset
    AdStreakDatas AdDatas;
    std::vector<InventoryItemID> DailyShop;                               // its offers
    Engine::OrderedMap<std::uint16_t, std::uint32_t> BoughtShopElements;  // by ID
    /// Noted at every look, and saved with the next edit.
    Engine::DateTime LastResetCheckTime = Engine::DateTime::UtcNow();
    /// While the clock stands before a time that it has shown already. When it comes right again,
    /// that day simply goes on.
    std::optional<Engine::DateTime> LatestCheckTime;
    /// Drawn on the wheel and not yet collected. It outlives the day.
    std::shared_ptr<RewardSystem::Reward> WheelReward;

    mutable RewardSystem::Rewards DailyRewards;  // not saved

    /// When the records are loaded, and whenever a menu opens.
    static void ResetDataIfNeeded();
    /// From their table, when the records are loaded and at each reset.
    void LoadDailyRewards() const;
    /// Entries are empty when the table is.
    RewardSystem::Rewards GetDailyRewards() const;
    bool FinishedDailyRewards() const { return DailyRewardsClaimed >= DailyRewards.size(); }

    void SetDailyRewardsClaimed(std::uint32_t count);
    /// Not in the tutorial.
    static void IncrementRaceWins();
    void SetFreeWheelSpinRewardClaimed(bool claimed);
    void SetWheelReward(std::shared_ptr<RewardSystem::Reward> reward);
    void SetDailyShop(std::vector<InventoryItemID> elements);
    std::uint32_t GetBoughtAmount(std::uint16_t shopElementID) const {
        return BoughtShopElements.ValueOr(shopElementID, 0);
    }
    void BoughtShopElement(std::uint16_t shopElementID);
    static Engine::TimeSpan TimeUntilNextReset();
    /// The gifts renew at noon, too.
    static Engine::TimeSpan TimeUntilNextRewards();

private:
    /// Since when resets count; none while they have to wait for the clock.
    static std::optional<Engine::DateTime> TakeLastCheck();
    void BeginDay(const Engine::DateTime& lastCheck);
    void ResetDailyRewards();

    BOOST_DESCRIBE_CLASS(DailyData, (IGameStateData),
                         (RaceWins, DailyRewardsClaimed, FreeWheelSpinRewardClaimed,
                          DailyRewardIndex, AdSeriesUnlocks, AdDatas, DailyShop, BoughtShopElements,
                          LastResetCheckTime, LatestCheckTime, WheelReward),
                         (), ())
};

}  // namespace Orvane::GameStateSystem
