/*
 * Fills the season page, keeps it in step with events and schedules two season reminders with the
 * device. LoadPage subscribes first, then initializes the displayers and waits for the header and
 * the leaderboard. A season start repeats the header, the reminders and the leaderboard, and Show
 * settles day and season each time the page appears. Work started from events or from Show is
 * detached, so those coroutines hold a reference to the page and test it after waiting.
 */
#include "game/menu/pages/MainMenuSeasonManager.h"

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/menu/Keys.h"
#include "game/menu/onboarding/CompleteOnboarding.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/GameState.h"
#include "game/records/competition/LeagueLeaderboardHelper.h"
#include "game/records/competition/OnSeasonStartEvent.h"
#include "game/records/competition/SettleDayAndSeason.h"
#include "game/services/notifications/IMobileNotificationsService.h"
#include "game/tables/competition/SeasonUtils.h"
#include "game/tables/competition/SeasonsDatabase.h"
#include "game/ui/notifications/ChipNotificationHelper.h"
#include "game/ui/pages/tabs/SeasonCategory.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuSeasonManager);

using Engine::DateTime;
using GameStateSystem::GameState;

namespace {

/// Of each there is at most one, however often the menu is loaded.
void RemindOfSeason() {
    constexpr int DaysBeforeEnd = 3;
    struct Reminder {
        std::string_view Header;
        std::string_view Body;
        DateTime Time;
    };
    const DateTime end = Season::SeasonUtils::GetCurrentSeasonEndDate();
    // Both times derive from the season's end: if that is the 30th at noon, the first reminder
    // falls on the 27th at noon and the second on the 30th at noon.
    const Reminder reminders[] = {
        {Keys::NOTIFICATION_HEADER_SEASON_END, Keys::NOTIFICATION_BODY_SEASON_END,
         end - Engine::TimeSpan::FromDays(DaysBeforeEnd)},
        {Keys::NOTIFICATION_HEADER_SEASON_START, Keys::NOTIFICATION_BODY_SEASON_START, end}};
    const auto notifications =
        Service::ServiceLocator::Current().Need<IMobileNotificationsService>();
    for (const Reminder& reminder : reminders) {
        const std::string header(reminder.Header);
        // Cancelling comes before the check of the time, so a repeated load leaves no duplicate
        // and a reminder from a former season goes even if nothing replaces it.
        notifications->CancelNotificationsWithTitle(header);
        // With two days left, the reminder of the end would lie a day in the past and is left out,
        // while that of the start is still scheduled.
        if (reminder.Time > DateTime::UtcNow())
            notifications->ScheduleNotification(header, std::string(reminder.Body), reminder.Time,
                                                NotificationChannelType::DEFAULT);
    }
}

}  // namespace

Engine::Task<> MainMenuSeasonManager::LoadPage() {
    // An event handler can't be awaited, so the header is detached here and the leaderboard is
    // loaded by Load instead of LoadAsync.
    const auto reload = [this] {
        ShowSeason().Forget("the header of the new season");
        RemindOfSeason();
        _leagueLeaderboardDisplayer->Load();
    };
    EventBus<OnSeasonStartEvent>::Register(*this, reload);
    EventBus<OnboardingCompletedEvent>::Register(
        *this, [this] { StartInLeague().Forget("the first score in a league"); });
    const auto& challenges = GameState::Current().ChallengesGameStateData;
    challenges->OnBecomeDirty.Add(*this, &MainMenuSeasonManager::MarkClaimableChallenges);
    // The subscription reports later changes, so the state at load has to be marked once by hand.
    MarkClaimableChallenges();
    _dailyChallengeCategory->Initialize();
    _seasonChallengeCategory->Initialize();
    _racePassController->Load();
    _dailyRemainingTimeDisplayer->Initialize();
    RemindOfSeason();
    // The two run side by side, and the page's loading ends when both are done.
    co_await Engine::AllOf(ShowSeason(), _leagueLeaderboardDisplayer->LoadAsync());
}

Engine::Task<> MainMenuSeasonManager::ShowSeason() {
    const auto season = Season::SeasonsDatabase::GetInstance()->GetCurrentSeason();
    // Without a current season the gradient stays as it is, but the sponsor's displayer is still
    // initialized, with an empty season.
    if (season) _seasonGradientDisplayer->SetGradient(*season);
    return _seasonSponsorDisplayer->Initialize(season, Season::SeasonUtils::GetSeasonNumber());
}

Engine::Task<> MainMenuSeasonManager::StartInLeague() {
    const Engine::Ref<MainMenuSeasonManager> self(this);
    // The player's score has to be there before the leaderboard is loaded, or he could be missing
    // from it.
    co_await League::LeagueLeaderboardHelper::AddDefaultPlayerScoreIfNeeded();
    if (self) _leagueLeaderboardDisplayer->Load();
}

void MainMenuSeasonManager::Show(MainMenuSceneOffset direction) {
    MainMenuSceneManager::Show(direction);
    EventBus<RefreshSeasonCategoryEvent>::Raise();
    // Settling is not waited for: the page appears at once and its leaderboard is loaded again
    // afterwards.
    ResetIfNeeded().Forget("the end of a season");
}

Engine::Task<> MainMenuSeasonManager::ResetIfNeeded() {
    const Engine::Ref<MainMenuSeasonManager> self(this);
    co_await GameStateSystem::SettleDayAndSeason();
    // Others have raced meanwhile.
    if (self) _leagueLeaderboardDisplayer->Load();
}

void MainMenuSeasonManager::MarkClaimableChallenges() {
    // The flag is added or removed on each call, so it also goes out once the last claimable
    // challenge has been claimed.
    const bool isAnyClaimable = Record<ChallengesGameStateData>().HasAnyClaimableChallenge();
    (isAnyClaimable ? ChipNotificationHelper::AddFlag
                    : ChipNotificationHelper::RemoveFlag)(LocalSave::AVAILABLE_CHALLENGE);
}

}  // namespace Orvane
