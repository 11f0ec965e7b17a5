/*
 * Begins the player's day afresh and renews his gifts, judged by when the clock was last looked
 * at. ResetDataIfNeeded gets that time from TakeLastCheck, which also stores the present one, and
 * then begins a new day, renews the gifts alone or does nothing. After the clock has gone back,
 * TakeLastCheck may hold resets off or count them from the latest time seen.
 */
#include "game/records/DailyData.h"

#include <algorithm>

#include "game/core/constants/K.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/core/time/TimeResetUtils.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/Edit.h"
#include "game/records/Keys.h"
#include "game/records/PlayerData.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane::GameStateSystem {

using Engine::DateTime;
using TimeReset::Utils::TimeResetType;

namespace {
constexpr TimeResetType RewardsRenew = TimeResetType::MidDay;
}

DailyData::DailyData() : IGameStateData(Keys::GAME_STATE_DAILY_DATA) {}

void DailyData::ResetDataIfNeeded() {
    const std::optional<DateTime> last = TakeLastCheck();
    if (!last) return;
    // A new day renews the gifts too, so it is asked for first and rules out the other case; doing
    // both would move the index on twice.
    if (TimeReset::Utils::IsResetDue(*last, TimeResetType::Daily)) {
        Edit<DailyData>()->BeginDay(*last);
    } else if (TimeReset::Utils::IsResetDue(*last, RewardsRenew)) {
        Edit<DailyData>()->ResetDailyRewards();
    }
}

void DailyData::BeginDay(const DateTime& lastCheck) {
    Edit<ChallengesGameStateData>()->UpdateChallengesDataAfterReset(
        Challenges::ChallengeType::Daily);
    // The streak is handed over before the next line changes it, in case its season is over.
    CurrentSeasonData::KeepFinalDaysStreak(Record<PlayerData>().DaysStreak);
    Edit<PlayerData>()->SetDaysStreak(lastCheck);
    ResetDailyRewards();
    DailyShop.clear();
    BoughtShopElements.Clear();
    FreeWheelSpinRewardClaimed = false;
    AdDatas.Reset();
    // A noted time that had run far ahead is dropped here, with the next day that begins.
    LatestCheckTime.reset();
}

// Suppose a day has just begun and the clock then falls back an hour: the time of that look is
// noted, and nothing is due meanwhile. Once the clock has passed it, the noted time is the answer,
// so the same day isn't begun again.
std::optional<DateTime> DailyData::TakeLastCheck() {
    const DailyData& day = Record<DailyData>();
    const DateTime now = DateTime::UtcNow();
    const DateTime last = std::exchange(WithoutSaving(day).LastResetCheckTime, now);
    if (now < last)
        Edit<DailyData>()->LatestCheckTime = std::max(day.LatestCheckTime.value_or(last), last);
    if (!day.LatestCheckTime) return last;
    const DateTime latest = *day.LatestCheckTime;
    if (now >= latest) {
        Edit<DailyData>()->LatestCheckTime.reset();
        return latest;
    }
    // One that was corrected by some hours gets there soon. One that had run far ahead never does.
    if (latest - now < Engine::TimeSpan::FromDays(1)) return {};
    return last;
}

void DailyData::ResetDailyRewards() {
    RaceWins = 0;
    DailyRewardsClaimed = 0;
    DailyRewardIndex += K::DAILY_REWARD_COUNT;
    LoadDailyRewards();
}

void DailyData::LoadDailyRewards() const {
    // Filled with empty entries first, so the number of gifts is right even when the table gives
    // none.
    DailyRewards.assign(K::DAILY_REWARD_COUNT, nullptr);
    using namespace RewardSystem;
    auto list = DataLoadingHelper::LoadDataOneByOne<Rewards, std::shared_ptr<Reward>>(
        Keys::DAILY_REWARD_BOOSTER_LIST);
    if (list) std::erase(*list, nullptr);  // of a newer game; the next one comes in its place
    // An empty list would also make the remainder below a division by zero.
    if (!list || list->empty()) return;
    // The list goes round: with 7 gifts and an index of 6, the places from 0 on take gifts 6, 0, 1
    // and so on.
    for (std::size_t i = 0; i < DailyRewards.size(); ++i)
        DailyRewards[i] = (*list)[(i + DailyRewardIndex) % list->size()];
}

RewardSystem::Rewards DailyData::GetDailyRewards() const {
    RewardSystem::Rewards rewards;
    for (std::size_t i = 0; i < DailyRewards.size(); ++i)
        rewards.push_back(DailyRewards[(DailyRewardIndex + i) % DailyRewards.size()]);
    return rewards;
}

void DailyData::SetDailyRewardsClaimed(std::uint32_t count) {
    DailyRewardsClaimed = count;
}

void DailyData::IncrementRaceWins() {
    if (!OnboardingUtils::IsInTutorial()) ++Edit<DailyData>()->RaceWins;
}

void DailyData::SetFreeWheelSpinRewardClaimed(bool claimed) {
    FreeWheelSpinRewardClaimed = claimed;
}

void DailyData::SetWheelReward(std::shared_ptr<RewardSystem::Reward> reward) {
    WheelReward = std::move(reward);
}

void DailyData::SetDailyShop(std::vector<InventoryItemID> elements) {
    DailyShop = std::move(elements);
}

void DailyData::BoughtShopElement(std::uint16_t shopElementID) {
    ++BoughtShopElements[shopElementID];
}

Engine::TimeSpan DailyData::TimeUntilNextReset() {
    return TimeReset::Utils::GetTimeUntilNextReset(TimeResetType::Daily);
}

Engine::TimeSpan DailyData::TimeUntilNextRewards() {
    return TimeReset::Utils::GetTimeUntilNextReset(RewardsRenew);
}

// Sets back the day's count and the time of each offer; whatever else an offer holds is kept.
void AdStreakDatas::Reset() {
    for (AdStreakData& offer : Datas) {
        offer.AdsWatchedToday = 0;
        offer.LastResetTimestamp = DateTime::UtcNow();
    }
}

}  // namespace Orvane::GameStateSystem
