/*
 * Holds a player's public profile and derives from it what the screens show: pictures, flag,
 * joining date and age of the account. The name and ID depend on the signed-in account, while the
 * other setters change only the fields in memory. The streak of days is counted here, and each
 * change of it is passed on to the challenges. Dates are stored as UTC text and parsed anew on
 * each request.
 */
#include "game/records/PlayerData.h"

#include "engine/base/DateText.h"
#include "engine/base/Json.h"
#include "engine/cloud/Backend.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/text/CountryHelper.h"
#include "game/core/time/TimeExtensions.h"
#include "game/records/Edit.h"
#include "game/records/Keys.h"
#include "game/records/economy/ReportAction.h"
#include "game/tables/cards/TeamImageDatabase.h"
#include "game/tables/competition/SeasonUtils.h"

namespace Orvane::GameStateSystem {

using namespace Engine;

PlayerData::PlayerData() : IGameStateData(Keys::GAME_STATE_PLAYER) {}

std::string PlayerData::ID() const {
    const auto& accounts = Cloud::Backend::Current().Accounts;
    return accounts->IsSignedIn() ? accounts->PlayerId() : "offline_player";
}

// Static, and the record is fetched only after the wait, so no record has to stay alive during the
// request. The text is taken by value because the coroutine needs its own copy.
Task<> PlayerData::SetName(std::string newName) {
    newName = co_await Cloud::Backend::Current().Accounts->UpdatePlayerName(std::move(newName));
    // Stores the name that the account service returned, not the one asked for. If the request
    // throws, this line isn't reached and the old name stays.
    Edit<PlayerData>()->Name = newName;
}

void PlayerData::SetCountry(Orvane::Country newCountry) {
    Country = newCountry;
}

void PlayerData::SetProfilePictureAddress(std::uint16_t teamImageID) {
    TeamImageID = teamImageID;
}

void PlayerData::SetProfilePictureFrameAddress(std::string newAddress) {
    ProfilePictureFrameAddress = std::move(newAddress);
}

// Call it once per new day, with the reset before this one: each call within the limit adds a day.
void PlayerData::SetDaysStreak(const DateTime& lastDailyResetTime) {
    constexpr double LongestPause = 48;  // hours
    const double pause = (DateTime::UtcNow() - lastDailyResetTime).TotalHours();
    const bool isNewSeason = Season::SeasonUtils::GetSeasonNumber(lastDailyResetTime) <
                             Season::SeasonUtils::GetSeasonNumber();
    // With the last reset on Monday at 0:00, playing on Tuesday at 23:00 is a pause of 47 hours,
    // and a streak of 4 becomes 5. On Wednesday at 0:00 it is 48, no longer below the limit, and
    // the streak is 1.
    DaysStreak = pause < LongestPause && !isNewSeason ? DaysStreak + 1 : 1;
    ReportDaysStreak();
}

void PlayerData::ResetAfterSeasonStart() {
    DaysStreak = 1;
    ReportDaysStreak();
}

void PlayerData::ReportDaysStreak() const {
    // Sends the whole streak with SET rather than an increase by one. A negative count has to
    // become 0 first, since the cast would turn -1 into a huge number.
    Challenges::ReportAction(Challenges::ChallengeAction::Login, {},
                             static_cast<std::uint64_t>(std::max(DaysStreak, 0)), {},
                             Challenges::ChallengeProgressionType::SET);
}

DateTime PlayerData::GetJoinedDateTime() const {
    const auto joined = DateTime::Parse(JoinedDate, DateTimeKind::Utc);
    // An empty or unreadable date counts as now, so such an account is 0 days old instead of
    // failing.
    return joined.value_or(DateTime::UtcNow()).ToLocal();
}

std::string PlayerData::GetFormattedJoinedDate() const {
    const Culture culture = TimeExtensions::CurrentCulture();
    return DateText(GetJoinedDateTime(), culture.DatePattern, culture);
}

std::int32_t PlayerData::GetDaysSinceAccountCreation() const {
    // Both ends are in UTC, so the device's time zone doesn't shift the count.
    return (DateTime::UtcNow() - GetJoinedDateTime().ToUtc()).Days();
}

Task<Share<Picture>> PlayerData::GetProfilePictureSpriteAsync() const {
    return TeamImageDatabase::GetInstance()->GetDataByID(TeamImageID)->GetSpriteAsync();
}

Task<Share<Picture>> PlayerData::GetProfilePictureFrameSpriteAsync() const {
    return Service::ServiceLocator::Current()
        .Need<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Picture>(ProfilePictureFrameAddress);
}

Share<Picture> PlayerData::GetCountryFlagSprite() const {
    return CountryHelper::GetFlag(Country);
}

Share<PlayerData> PlayerData::FromJson(std::string_view json) {
    if (json.empty()) return nullptr;
    return MakeShare<PlayerData>(Engine::FromJson<PlayerData>(json, "a player's profile"));
}

std::string PlayerData::ToString() const {
    return fmt::format("[PLAYER DATA] (Name: {}, TeamImageID: {}, Country: {})", Name, TeamImageID,
                       EnumName(Country));
}

}  // namespace Orvane::GameStateSystem
