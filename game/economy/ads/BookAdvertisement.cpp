/*
 * Finds what the advertisements of a kind pay and books one that was watched. The rewards come
 * from a stored list, a sampled drink bundle or the entry cost of a series. A booking hands
 * Economy::Book the reward together with one step that raises the day's counter and one that
 * lowers it again; AdsWatchedToday reads that same counter, which is how buttons and panels learn
 * of the change.
 */
#include "game/economy/ads/BookAdvertisement.h"

#include "engine/base/Reflection.h"
#include "game/economy/Book.h"
#include "game/economy/Keys.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/economy/ProgressReport.h"
#include "game/records/economy/ReportAction.h"
#include "game/rewards/RewardUtils.h"
#include "game/rewards/StaticCurrencyReward.h"
#include "game/rewards/drops/BundleDatabases.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane {

using GameStateSystem::AdStreakData;
using RewardSystem::Reward;
using RewardSystem::Rewards;

namespace {

std::uint16_t Serie() {
    return Record<SeriesPlayerData>().GetMostAdvancedSerieID();
}

Rewards Drink() {
    using namespace Drop::Bundles;
    const auto bundle =
        DrinkDropBundleDatabase::GetInstance()->GetBundleByType(DropBundleType::SERIES);
    if (!bundle) return {};
    // The bundle is sampled on each call and the result is not kept here, so whoever shows a drink
    // must also book from the list it received.
    const auto drawn = bundle->Sample(Serie(), nullptr, 1);
    return {drawn.begin(), drawn.end()};
}

Rewards EntryFee() {
    const auto serie = SerieDatabase::GetInstance()->GetDataByID(Serie());
    if (!serie) return {};
    return {
        std::make_shared<RewardSystem::StaticCurrencyReward>(CurrencyType::SOFT, serie->EntryCost)};
}

void CountUp(AdStreakReward kind, int by) {
    Edit<DailyData> day;
    AdStreakData* counter = day->AdDatas.FindAdStreakData(kind);
    // The first advertisement of a kind adds its entry to the record; later ones find and raise
    // it.
    if (!counter) counter = &day->AdDatas.Datas.emplace_back(AdStreakData{.IdAdStreak = kind});
    counter->AdsWatchedToday += by;
    // When a booking is undone, the cast turns -1 into 4294967295, and in 32-bit arithmetic adding
    // that takes one off: 3 becomes 2. A wider counter would not wrap back.
    if (kind == AdStreakReward::GOLDS) day->AdSeriesUnlocks += static_cast<std::uint32_t>(by);
}

void Report(AdStreakReward kind) {
    if (kind == AdStreakReward::MENU) {
        // The count has already been raised at this point, so the first menu advertisement of a
        // day reports a streak of 1.
        GameStateSystem::ReportWithSerie("AdStreak", Serie(),
                                         {{"Streak", std::int64_t{AdsWatchedToday(kind)}}});
    } else {
        GameStateSystem::ReportWithSerie("LoserFreeStuff", Serie());
    }
}

}  // namespace

Rewards AdRewards(AdStreakReward kind) {
    switch (kind) {
        case AdStreakReward::MENU:
            // A list that cannot be loaded becomes an empty one, so callers see no rewards instead
            // of an error.
            return RewardSystem::RewardUtils::OnlyExisting(
                DataLoadingHelper::LoadDataOneByOne<Rewards, std::shared_ptr<Reward>>(
                    Keys::AD_STREAK_MENU_REWARD)
                    .value_or(Rewards()));
        case AdStreakReward::DRINKS:
            return RewardSystem::RewardUtils::OnlyExisting(Drink());
        case AdStreakReward::GOLDS:
            return EntryFee();
    }
    return {};
}

int AdsWatchedToday(AdStreakReward kind) {
    const AdStreakData* const counter = Record<DailyData>().AdDatas.FindAdStreakData(kind);
    // A kind without an entry has not been watched yet.
    return counter ? counter->AdsWatchedToday : 0;
}

bool BookAdvertisement(AdStreakReward kind, std::shared_ptr<Reward> reward) {
    // Take and GiveBack must stay mirror images, one up and one down for the same kind. The
    // challenge report in Count has no counterpart in GiveBack.
    const bool isBooked = Economy::Book({
        .Name = "an advertisement for " + Engine::EnumName(kind),
        .Take =
            [kind] {
                CountUp(kind, 1);
                return true;
            },
        .GiveBack = [kind] { CountUp(kind, -1); },
        .Reward = std::move(reward),
        .Count =
            [] {
                Challenges::ReportAction(Challenges::ChallengeAction::Watch,
                                         Challenges::ChallengeObjective::Ad);
            },
    });
    if (isBooked) Report(kind);
    return isBooked;
}

}  // namespace Orvane
