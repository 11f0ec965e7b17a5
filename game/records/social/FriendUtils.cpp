/*
 * Reads what other players have made public, one record per call, through the profile service.
 * Each getter is a coroutine that awaits Load for one type under its own key. A missing record is
 * a normal result: the profile then comes back null and the counts come back as 0 with a log line.
 * A load that fails is not caught here, so it reaches whoever awaits.
 */
#include "game/records/social/FriendUtils.h"
#include <fmt/format.h>
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/online/IProfileService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/Keys.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/tables/competition/SeasonUtils.h"

namespace Orvane::Friends::FriendUtils {

using namespace Engine;
using namespace GameStateSystem;

namespace {

template <class T>
Task<std::optional<T>> Load(std::string_view key, std::string id) {
    // The key is copied into a string of its own, so the task doesn't depend on the view.
    return Service::ServiceLocator::Current().Need<IProfileService>()->LoadPublicDataOfPlayer<T>(
        std::string(key), std::move(id));
}

void ReportMissing(std::string_view what, std::string_view id) {
    Debugger::OrvaneLogger::Log(fmt::format("[FRIENDS] No {} found for Player ID {}.", what, id));
}

}  // namespace

// The ID is taken by value because a coroutine outlives the call; a reference could dangle after
// the first wait.
Task<Share<PlayerData>> GetPublicPlayerData(std::string id) {
    std::optional<PlayerData> profile = co_await Load<PlayerData>(Keys::GAME_STATE_PLAYER, id);
    co_return profile ? MakeShare<PlayerData>(std::move(*profile)) : nullptr;
}

Task<std::int32_t> GetPublicPlayerTrophies(std::string id) {
    const auto series = co_await Load<SeriesPlayerData>(Keys::GAME_STATE_SERIES, id);
    if (series) co_return series->GetTotalTrophies();
    ReportMissing("trophies", id);
    co_return 0;
}

Task<std::uint32_t> GetPublicPlayerWins(std::string id) {
    const auto stats = co_await Load<StatsData>(Keys::GAME_STATE_STATS, id);
    if (stats) co_return stats->SprintsDuelWins;
    ReportMissing("stats", id);
    co_return 0;
}

Task<std::uint32_t> GetPublicPlayerSeasonsWins(std::string id) {
    const auto season = co_await Load<CurrentSeasonData>(Keys::GAME_STATE_SEASON, id);
    if (!season) {
        ReportMissing("wins", id);
        co_return 0;
    }
    // Who has not played since has the wins of a past season.
    const bool isPresent = season->LastPlayedSeasonNumber == Season::SeasonUtils::GetSeasonNumber();
    // With 12 victories last saved in season 7, the answer in season 8 is 0, and nothing is logged
    // since the record does exist.
    co_return isPresent ? season->RaceVictories : 0;
}

}  // namespace Orvane::Friends::FriendUtils
