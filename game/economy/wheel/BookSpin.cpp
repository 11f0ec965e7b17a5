/*
 * Books a spin in two stages, so that the prize isn't lost between the draw and the moment the
 * player gets it. The first takes the price and puts a copy of the drawn reward into the
 * WheelReward slot of DailyData; the second empties the slot and hands the reward out. Both go
 * through Economy::Book, which is given the step that takes and the one that undoes it. There is a
 * single slot, so a new spin first tries to collect what an earlier one left, and is refused while
 * the slot stays full.
 */
#include "game/economy/wheel/BookSpin.h"

#include <fmt/format.h>

#include "game/core/service/ServiceLocator.h"
#include "game/economy/Book.h"
#include "game/economy/Keys.h"
#include "game/records/CurrencyData.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/economy/ProgressReport.h"
#include "game/records/economy/ReportAction.h"
#include "game/services/notifications/IMobileNotificationsService.h"

namespace Orvane::WheelSpin {

using RewardSystem::Reward;

namespace {

/// One that belongs to no table, as it comes back from the player's records.
std::shared_ptr<Reward> CopyOf(const std::shared_ptr<Reward>& reward) {
    // The way through JSON and back gives an object of its own, so the record doesn't share the
    // table's reward. Null stays null.
    return reward ? Engine::FromJson<std::shared_ptr<Reward>>(Engine::ToJson(reward)) : nullptr;
}

// False means that nothing was taken. The free spin is a flag of the day, read before it is set,
// so a second try on the same day fails.
bool TakePrice(bool isFree) {
    if (!isFree) return CurrencyData::TrySpend(CurrencyType::PREMIUM_WHEEL_SPIN, 1);
    if (Record<DailyData>().FreeWheelSpinRewardClaimed) return false;
    Edit<DailyData>()->SetFreeWheelSpinRewardClaimed(true);
    return true;
}

// Undoes TakePrice, and needs the same isFree: a free spin gets its flag cleared, a paid one its
// token back.
void GivePriceBack(bool isFree) {
    if (isFree) {
        Edit<DailyData>()->SetFreeWheelSpinRewardClaimed(false);
    } else {
        Edit<CurrencyData>()->GiveBack(CurrencyType::PREMIUM_WHEEL_SPIN, 1);
    }
}

/// Who stays away is reminded on the next day and once more.
void Remind() {
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    if (!services.Has<IMobileNotificationsService>()) return;
    const std::string title(Keys::NOTIFICATION_HEADER_DAILY_REWARD);
    const auto notifications = services.Get<IMobileNotificationsService>();
    // Older reminders go first, found by their shared title, so each collection moves the two
    // dates on and they don't pile up.
    notifications->CancelNotificationsWithTitle(title);
    for (const int days : {1, 3})
        notifications->ScheduleNotification(
            {.ID =
                 fmt::format("{}.{}", title, days),  // of its own, or the second replaces the first
             .TitleLocKey = title,
             .BodyLocKey = std::string(Keys::NOTIFICATION_BODY_DAILY_REWARD)},
            Engine::TimeSpan::FromDays(days));
}

/// Another card may stand in for one that was taken out, or he has to wait for it.
bool Collect(bool isShownInPopup, bool mayStandIn) {
    const GameStateSystem::DailyData& day = Record<DailyData>();
    // A shared pointer of our own: it keeps the reward alive after Take has emptied the slot, and
    // lets GiveBack put the same one back.
    const std::shared_ptr<Reward> reward = day.WheelReward;
    if (!reward || (!mayStandIn && !reward->Exists())) return false;
    if (isShownInPopup) reward->ForcedShowPopup();  // coins too
    const bool isBooked = Economy::Book({
        .Name = "the wheel's reward",
        .Take =
            [&] {
                // The slot itself is the price here: once it is empty, a second call finds nothing
                // to collect.
                Edit<DailyData>()->SetWheelReward(nullptr);
                return true;
            },
        .GiveBack = [&] { Edit<DailyData>()->SetWheelReward(reward); },
        .Reward = reward,
        .IsOwed = true,
        .IsShown = isShownInPopup,
    });
    if (isBooked) Remind();
    return isBooked;
}

}  // namespace

bool BookSpin(bool isFree, const std::shared_ptr<Reward>& drawn) {
    // Before any of the reads below, so that a free spin claimed on an earlier day doesn't count
    // against this one.
    DailyData::ResetDataIfNeeded();
    // The result isn't needed, as the next line looks at the slot itself: an empty one is fine
    // whether or not there was something to collect.
    Collect(true, true);  // of an earlier spin, or this one would take its place
    if (Record<DailyData>().WheelReward) return false;  // its table can't be read
    // Grant fills the slot and doesn't hand the prize out; that is left to Collect. Nothing is
    // shown yet, or the player would know the prize before the wheel stops.
    const bool isBooked = Economy::Book({
        .Name = isFree ? "the day's free spin" : "a spin for 1 PREMIUM_WHEEL_SPIN",
        .Take = [isFree] { return TakePrice(isFree); },
        .GiveBack = [isFree] { GivePriceBack(isFree); },
        .Reward = drawn,
        .Grant = [&] { Edit<DailyData>()->SetWheelReward(CopyOf(drawn)); },
        .Count =
            [] {
                Edit<StatsData>()->RegisterWheelSpin();
                Challenges::ReportAction(Challenges::ChallengeAction::Spin,
                                         Challenges::ChallengeObjective::Wheel);
            },
        .IsShown = false,
    });
    if (isBooked)
        GameStateSystem::ReportWithSerie("PlayDonut",
                                         Record<SeriesPlayerData>().GetMostAdvancedSerieID(),
                                         {{"DonutType", "Free"}});
    return isBooked;
}

bool CollectSpin(bool isShownInPopup) {
    return Collect(isShownInPopup, false);
}

}  // namespace Orvane::WheelSpin
