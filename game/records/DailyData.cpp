#include "game/records/DailyData.h"

#include <algorithm>

#include "game/core/constants/K.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/core/time/TimeResetUtils.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/GameState.h"
#include "game/records/Keys.h"
#include "game/records/PlayerData.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane::GameStateSystem {

using Engine::DateTime;
using TimeReset::Utils::TimeResetType;

DailyData::DailyData() : IGameStateData(Keys::GAME_STATE_DAILY_DATA) {}

void DailyData::ResetDataIfNeeded() const {
    const std::optional<DateTime> last = TakeLastCheck();
    if (!last) return;
    const DateTime& lastCheck = *last;
    if (TimeReset::Utils::IsResetDue(lastCheck, TimeResetType::Daily)) {
        Change(*this, [&](auto& self) {
            Record<ChallengesGameStateData>().UpdateChallengesDataAfterReset(
                Challenges::ChallengeType::Daily);
            const PlayerData& player = Record<PlayerData>();
            Record<CurrentSeasonData>().KeepFinalDaysStreak(player.DaysStreak);
            player.SetDaysStreak(lastCheck);
            self.ResetDailyRewards();
            self.DailyShop.clear();
            self.BoughtShopElements.Clear();
            self.FreeWheelSpinRewardClaimed = false;
            self.AdDatas.Reset();
            self.LatestCheckTime.reset();
        });
    } else if (TimeReset::Utils::IsResetDue(lastCheck, TimeResetType::MidDay)) {
        Change(*this, [](auto& self) { self.ResetDailyRewards(); });
    }
}

std::optional<DateTime> DailyData::TakeLastCheck() const {
    const DateTime now = DateTime::UtcNow();
    const DateTime last = std::exchange(LastResetCheckTime, now);
    if (now < last)
        Change(*this, [&](auto& self) {
            self.LatestCheckTime = std::max(LatestCheckTime.value_or(last), last);
        });
    if (!LatestCheckTime) return last;
    if (now >= *LatestCheckTime)
        return Change(*this,
                      [](auto& self) { return std::exchange(self.LatestCheckTime, std::nullopt); });
    // One that was corrected by some hours gets there soon. One that had run far ahead never does.
    if (*LatestCheckTime - now < Engine::TimeSpan::FromDays(1)) return {};
    return last;
}

void DailyData::ResetDailyRewards() {
    RaceWins = 0;
    DailyRewardsClaimed = 0;
    DailyRewardIndex += K::DAILY_REWARD_COUNT;
    LoadDailyRewards();
}

void DailyData::LoadDailyRewards() const {
    DailyRewards.assign(K::DAILY_REWARD_COUNT, nullptr);
    const auto list =
        DataLoadingHelper::LoadData<RewardSystem::Rewards>(Keys::DAILY_REWARD_BOOSTER_LIST);
    if (!list || list->empty()) return;
    for (std::size_t i = 0; i < DailyRewards.size(); ++i)
        DailyRewards[i] = (*list)[(i + DailyRewardIndex) % list->size()];
}

RewardSystem::Rewards DailyData::GetDailyRewards() const {
    RewardSystem::Rewards rewards;
    for (std::size_t i = 0; i < DailyRewards.size(); ++i)
        rewards.push_back(DailyRewards[(DailyRewardIndex + i) % DailyRewards.size()]);
    return rewards;
}

void DailyData::SetDailyRewardsClaimed(std::uint32_t count) const {
    Change(*this, [&](auto& self) { self.DailyRewardsClaimed = count; });
}

void DailyData::IncrementRaceWins() const {
    if (OnboardingUtils::IsInTutorial()) return;
    Change(*this, [](auto& self) { ++self.RaceWins; });
}

void DailyData::SetFreeWheelSpinRewardClaimed(bool claimed) const {
    Change(*this, [&](auto& self) { self.FreeWheelSpinRewardClaimed = claimed; });
}

void DailyData::SetWheelReward(std::shared_ptr<RewardSystem::Reward> reward) const {
    Change(*this, [&](auto& self) { self.WheelReward = std::move(reward); });
}

void DailyData::SetDailyShop(std::vector<std::int16_t> elements) const {
    Change(*this, [&](auto& self) { self.DailyShop = std::move(elements); });
}

void DailyData::BoughtShopElement(std::uint16_t shopElementID) const {
    Change(*this, [&](auto& self) { ++self.BoughtShopElements[shopElementID]; });
}

Engine::TimeSpan DailyData::TimeUntilNextReset() {
    return TimeReset::Utils::GetTimeUntilNextReset(TimeResetType::Daily);
}

AdStreakData* AdStreakDatas::FindAdStreakData(AdStreakReward kind) {
    const auto found = std::ranges::find(Datas, kind, &AdStreakData::IdAdStreak);
    return found == Datas.end() ? nullptr : &*found;
}

void AdStreakDatas::Reset() {
    for (AdStreakData& offer : Datas) {
        offer.AdsWatchedToday = 0;
        offer.LastResetTimestamp = DateTime::UtcNow();
    }
}

}  // namespace Orvane::GameStateSystem
