/*
 * Leads the player from the end of a season through its figures and rewards to the next one.
 * OnSeasonEnded moves the view from Closed to Loading, Show fills it and makes it Open, and
 * GrantSeasonRewards claims, closes and presents what was won. The state keeps a second event or a
 * second press from interfering, and the hold on packs lasts as long as the view isn't Closed.
 * Closing may raise the event for a further unclaimed season, which starts the same path again.
 */
#include "game/competition/seasons/SeasonEndView.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/assets/LocalisedString.h"
#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/competition/Keys.h"
#include "game/competition/seasons/SeasonRewards.h"
#include "game/core/constants/K.h"
#include "game/core/events/EventBus.h"
#include "game/core/text/Icon.h"
#include "game/core/utils/IntExtensions.h"
#include "game/core/utils/MathExtensions.h"
#include "game/economy/OnRewardReceivedPopupRequested.h"
#include "game/economy/race_pass/RacePassPopupRequestEvent.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/GameState.h"
#include "game/records/competition/OnSeasonStartEvent.h"
#include "game/records/economy/CurrencyUtils.h"
#include "game/rewards/StaticCurrencyReward.h"
#include "game/tables/competition/LeagueDatabase.h"
#include "game/tables/competition/SeasonUtils.h"
#include "game/tables/competition/SeasonsDatabase.h"
#include "game/ui/pages/MainMenuHUDEvent.h"

namespace Orvane::Season {

REGISTER_COMPONENT(SeasonEndView);

using GameStateSystem::GameState;
using GameStateSystem::SeasonResultData;
using League::LeagueDatabase;
using League::LeagueLeaderboardTier;
namespace Icon = UI::TextIcons::Icon;

namespace {

// Reached in three ways: at the first launch, when a season brought no rewards, and after the
// rewards popup has been claimed.
void TriggerNextSeasonStart() {
    EventBus<RacePassPopupRequestEvent>::Raise();
}

std::string Amount(std::string_view icon, auto amount) {
    return fmt::format("{} {}", icon, Utils::ToDisplayString(static_cast<double>(amount)));
}

// With its sign: the rank itself is a number, too.
std::string Gain(const RewardSystem::CurrencyReward& reward) {
    return fmt::format("{} {}", CurrencyUtils::GetCurrencyIconKey(reward.Currency),
                       Utils::ToSignedString(reward.GetAmount()));
}

// 3,000 > 11,200: what is left over, and what it becomes.
std::string Conversion(const std::string& left, const std::string& becomes) {
    // For such languages the two parts trade places and the arrow points the other way. In both
    // branches it is the leftover that is printed small.
    if (Engine::Localisation::ReadsFromTheRight())
        return fmt::format("{} <size=70%><font=Icons>arrow_back</font> {}</size>", becomes, left);
    return fmt::format("<size=70%>{} {}</size> {}", left, Icon::Arrow, becomes);
}

struct Outcome {
    std::string_view State;  // of the animator
    float Seconds;           // until the badge is at rest
};

Outcome OutcomeOf(const SeasonResultData& result) {
    // A higher league ID counts as the better league. The seconds delay the first row of figures,
    // so they have to fit the length of the animator's state.
    if (result.NextLeagueID > result.PreviousLeagueID) return {"Rise", 2.1f};
    if (result.NextLeagueID < result.PreviousLeagueID) return {"Fall", 1.2f};
    return {"Stay", 0.3f};
}

std::uint64_t Part(std::uint64_t amount, float share) {
    // Rounded to the nearest whole number, halves upwards: 7 at a share of 0.5 is 3.5 and shows as
    // 4. At a share of 1 the full amount stands there.
    return static_cast<std::uint64_t>(std::llround(static_cast<double>(amount) * share));
}

EndSeasonDetailEntry::Value Counting(std::uint64_t amount) {
    return [=](float share) { return std::to_string(Part(amount, share)); };
}

EndSeasonDetailEntry::Value Counting(std::string_view icon, std::uint64_t amount) {
    // The icon is captured as a view, without its characters, so it must refer to text that
    // outlives the row.
    return [=](float share) { return Amount(icon, Part(amount, share)); };
}

int YearOfEnd(std::int32_t season) {
    // Seasons count from 0 and the end is wanted, hence the added one: season 2 ends three
    // durations after the first start. The sum is widened to 64 bits before it is multiplied.
    const std::int64_t days = (std::int64_t{season} + 1) * K::SEASON_DURATION_DAYS;
    return (K::FIRST_SEASON_START_DATE + Engine::TimeSpan(days * Engine::TimeSpan::TicksPerDay))
        .Year();
}

}  // namespace

void SeasonEndView::OnCreated() {
    EventBus<OnSeasonEndEvent>::Register(*this, &SeasonEndView::OnSeasonEnded);
    EventBus<MenuMenuOnSceneVisibleEvent>::Register(
        *this, [this](const MenuMenuOnSceneVisibleEvent& event) {
            // Only remembered here; Hide uses it to bring back the right parts of the HUD for the
            // page below.
            _shouldShowFooter = event.SceneType != MainMenuScene::WheelSpin &&
                                event.SceneType != MainMenuScene::RacePass;
        });
}

void SeasonEndView::OnDestroyed() {
    // If the view goes away while loading or open, GrantSeasonRewards can no longer release the
    // packs, so it happens here.
    if (_state != State::Closed) _packs.Set(false);
}

void SeasonEndView::OnSeasonEnded(const OnSeasonEndEvent& event) {
    if (_state != State::Closed)
        return Engine::Log::Warning(
            "SeasonEndView: Season end view is already open. Ignoring new season end event.");
    // A negative number means that no season has been played, so there is nothing to show or
    // claim. The state stays Closed and no packs are held.
    if (event.Data.PreviousSeasonNumber < 0) {
        Engine::Log::Warning(
            "SeasonEndView: Previous season number is less than 0. This should happen only at the "
            "first launch.");
        return TriggerNextSeasonStart();
    }
    // Set before Show begins, since that waits for pictures and a second event could arrive
    // meanwhile.
    _state = State::Loading;
    _packs.Set(true);
    Show(event.Data).Forget("the end of a season");
}

Engine::Task<> SeasonEndView::Show(SeasonResultData result) {
    // The view may be destroyed during any of the waits below. This reference tells afterwards
    // whether it is still there.
    const Engine::Ref<SeasonEndView> self(this);
    const auto season =
        SeasonsDatabase::GetInstance()->GetSeasonByNumber(result.PreviousSeasonNumber);
    // A picture or a sponsor that is missing must not keep the player from his rewards.
    for (const auto& [id, badge] : {std::pair(result.PreviousLeagueID, _previousLeagueIcon),
                                    std::pair(result.NextLeagueID, _nextLeagueIcon)}) {
        // Both badges were copied into the pairs before the first wait, so the loop doesn't touch
        // the view's members after it.
        const auto icon = LeagueDatabase::GetInstance()->GetDataByID(id)->GetLeagueIconAsync();
        // FailureOf hands the failure back as a value where a plain wait would throw and end Show
        // before it opens the view.
        const std::exception_ptr noIcon = co_await Engine::FailureOf(icon);
        if (badge && !noIcon) badge->SetSprite(icon.Result());
    }
    if (season) {
        const auto logo = season->GetSponsorLogoAsync();
        const std::exception_ptr noLogo = co_await Engine::FailureOf(logo);
        if (self && !noLogo) _previousSponsorImage->SetSprite(logo.Result());
    }
    // From here on members are used without further checks, which holds because nothing below
    // waits any more.
    if (!self) co_return;

    // The cast keeps the value, as OnSeasonEnded has turned negative numbers away.
    const auto number = static_cast<std::uint32_t>(result.PreviousSeasonNumber);
    _yearText->SetText(std::to_string(YearOfEnd(result.PreviousSeasonNumber)));
    _seasonText->AddOrUpdateVariable("SeasonIndex", std::to_string(number));
    _seasonDate->SetText(SeasonUtils::GetSeasonDateRangeString(number));
    if (season) _seasonGradient->SetGradient(Engine::Gradient(season->GradientColor));
    ShowSentence(result);
    ShowDetails(result);
    // The button works only from here on, when the sentence and all rows are in place.
    _state = State::Open;
    _animator->Play("Open");
    Celebrate(result);
}

void SeasonEndView::ShowSentence(const SeasonResultData& result) {
    const auto leagues = LeagueDatabase::GetInstance();
    const bool hasMoved = result.NextLeagueID != result.PreviousLeagueID;
    const bool hasRisen = result.NextLeagueID > result.PreviousLeagueID;
    // Someone who stays gets the word for demotion here as well, but the key chosen at the end is
    // then the one for staying.
    _seasonEndText->AddOrUpdateVariable(
        "promotion",
        std::string(hasRisen ? Keys::LOCA_SEASON_PROMOTED : Keys::LOCA_SEASON_DEMOTED));
    _seasonEndText->AddOrUpdateVariable("nextLeague",
                                        leagues->GetDataByID(result.NextLeagueID)->NameKey);
    // Above the highest league there is none, and none below the lowest.
    _seasonEndText->SetKey(
        std::string(hasMoved ? Keys::LOCA_SEASON_END_PROMOTION : Keys::LOCA_SEASON_END_STAY));
}

void SeasonEndView::ShowDetails(const SeasonResultData& result) {
    // Worked out for display only. Nothing is granted until the button is pressed.
    const SeasonRewards rewards = SeasonRewards::Of(result);
    const auto league = LeagueDatabase::GetInstance()->GetDataByID(result.PreviousLeagueID);
    // The view can be filled several times in one session, so the rows of the season before have
    // to go first.
    _detailsContainer->DestroyChildren();
    Engine::LocalizedText& rank =
        *AddDetailEntry(Keys::LOCA_SEASON_DETAILS_LEAGUE_RANK, [=](float) {
             // Ranks are stored from 0, so 0 shows as 1. The share is ignored: a rank fades in but
             // doesn't count up.
             return std::to_string(result.PreviousSeasonRank + 1);
         }).DetailText;
    rank.AddOrUpdateVariable("league", league->NameKey);
    rank.AddOrUpdateVariable("prize", rewards.Prize ? Gain(*rewards.Prize) : "");
    AddDetailEntry(Keys::LOCA_SEASON_DETAILS_WIN, Counting(result.TotalRaceVictories));
    // The row calls this long after Show has ended, so the result is captured by value, as in the
    // other rows.
    AddDetailEntry(Keys::LOCA_SEASON_DETAILS_WIN_RATIO,
                   [=](float share) { return Utils::ToPercentage(result.WinRatio() * share); });
    AddDetailEntry(Keys::LOCA_SEASON_DETAILS_COLLECTED_POINTS,
                   Counting(Icon::Season, result.EarnedSeasonCurrency));
    // The leftover stands still while what it becomes counts up: with 3,000 points and 11,200
    // coins, half way shows 3,000 and 5,600.
    AddDetailEntry(Keys::LOCA_SEASON_DETAILS_UNSPENT_POINTS,
                   [=, coins = rewards.Coins](float share) {
                       return Conversion(Amount(Icon::Season, result.UnspentSeasonCurrency),
                                         Amount(Icon::Soft, Part(coins, share)));
                   });
    AddDetailEntry(Keys::LOCA_SEASON_DETAILS_DAILY_STREAKS,
                   [=, stones = rewards.Stones](float share) {
                       return Conversion(Amount(Icon::DailyStreak, result.DailyStreak),
                                         Amount(Icon::Hard, Part(stones, share)));
                   });
    AddDetailEntry(Keys::LOCA_SEASON_DETAILS_RACEPASS_TIER_REACHED,
                   Counting(result.RacePassTierReached));
    // The only row that is left out at zero; the others appear even then.
    if (result.UnclaimedWheelTokens != 0)
        AddDetailEntry(Keys::LOCA_SEASON_DETAILS_RACEPASS_BONUS_BANK,
                       Counting(Icon::PremiumWheelSpin, result.UnclaimedWheelTokens));
}

EndSeasonDetailEntry& SeasonEndView::AddDetailEntry(std::string_view detailKey,
                                                    EndSeasonDetailEntry::Value value) {
    // The copy becomes a child of the container, which is how Celebrate finds it and how
    // DestroyChildren removes it later.
    auto& row = _detailEntryTemplate->Copy<EndSeasonDetailEntry>(*_detailsContainer);
    row.SetDetail(std::string(detailKey), std::move(value));
    return row;
}

void SeasonEndView::Celebrate(const SeasonResultData& result) {
    constexpr float SecondsBetweenRows = 0.14f;
    const Outcome outcome = OutcomeOf(result);
    _outcome->Play(outcome.State);
    float wait = outcome.Seconds;
    // Each child is taken for an EndSeasonDetailEntry, so the container must hold nothing else.
    // After a rise the rows start at 2.1, 2.24 and 2.38 seconds and so on; as each counts for
    // longer than the gap, they overlap.
    for (const auto& row : _detailsContainer->Children()) {
        row->Get<EndSeasonDetailEntry>()->CountUp(wait);
        wait += SecondsBetweenRows;
    }
}

void SeasonEndView::GrantSeasonRewards() {
    // A second press finds the view Closed, or Loading if another season follows, and grants
    // nothing.
    if (_state != State::Open) return;
    // Claimed before Hide, which looks for the next claimable season and must not come upon this
    // one again.
    const RewardSystem::Rewards rewards = ClaimSeasonRewards();
    Hide();
    Present(rewards);
    // Packs wait for what comes next, too.
    if (_state == State::Closed) _packs.Set(false);
}

void SeasonEndView::Present(const RewardSystem::Rewards& rewards) {
    // Without rewards there is no popup whose claiming could lead on, so the next step is taken
    // directly.
    if (rewards.empty()) return TriggerNextSeasonStart();
    const bool hasStaticOne = std::ranges::any_of(rewards, [](const auto& reward) {
        return dynamic_cast<const RewardSystem::StaticCurrencyReward*>(reward.get()) != nullptr;
    });
    // With a StaticCurrencyReward among them the callback stays empty, and claiming doesn't ask
    // for the race pass popup from here.
    EventBus<OnRewardReceivedPopupRequested>::Raise(
        {.Rewards = rewards,
         .OnClaimed = hasStaticOne ? std::function<void()>() : &TriggerNextSeasonStart});
}

void SeasonEndView::Hide() {
    EventBus<MainMenuHUDEvent>::Raise(
        {.HUDState = _shouldShowFooter ? MainMenuHUDEnum::Both : MainMenuHUDEnum::Header});
    _animator->Play("Close");
    // Closed before the events below, because OnSeasonEnded ignores a further season while the
    // view is in any other state. If one follows, the state is no longer Closed on return and the
    // caller keeps holding the packs.
    _state = State::Closed;
    const Engine::Share<const CurrentSeasonData> season = GameState::Current().SeasonData;
    EventBus<OnSeasonStartEvent>::Raise({.Data = season});
    // Who was away for long has one for each season that he took part in.
    if (const SeasonResultData* next = FindClaimableSeason())
        EventBus<OnSeasonEndEvent>::Raise({.Data = *next});
}

}  // namespace Orvane::Season
