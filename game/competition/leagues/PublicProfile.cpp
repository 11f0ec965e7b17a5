/*
 * Gathers what can be shown of a player, either from the running game or from another player's
 * cloud records. Those of others are fetched in one request and then read one by one, so a missing
 * or broken record costs just its own field. Contents are checked on the way: series and league
 * must exist in the game's tables, and the team passes through the line-up selection.
 */
#include "game/competition/leagues/PublicProfile.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/cloud/Backend.h"
#include "game/competition/matchmaking/LineUpCheck.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/records/Keys.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/PlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/tables/competition/LeagueDatabase.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane::League {

using Engine::MakeShare;
using Engine::Share;
using GameStateSystem::GameState;

namespace {

// Missing and unreadable records both end in a logged error and null. Exceptions from the
// conversion stop here, so the other records can still be read.
template <class T>
Share<T> Read(const Engine::Cloud::Items& records, std::string_view key,
              const std::string& playerID) {
    try {
        if (const Engine::Cloud::Item* record = records.Find(std::string(key)))
            return MakeShare<T>(record->As<T>());
    } catch (const std::exception&) {
        // The same as none.
    }
    Engine::Log::Error(fmt::format("Failed to load {} for player {}", key, playerID));
    return nullptr;
}

/// Without series that don't exist, and with numbers that can be added up.
void Mend(GameStateSystem::SeriesPlayerData& series) {
    constexpr std::int32_t MostTrophies = 100'000;
    std::erase_if(series.seriesPlayerData, [](const SeriePlayerData& serie) {
        return !SerieDatabase::GetInstance()->Find(serie.ID);
    });
    // The series that remain all exist, so more entries than the game has series means that some
    // are repeated. With 4 series in the game and 5 entries left, the whole list is dropped.
    if (series.seriesPlayerData.size() > SerieDatabase::GetInstance()->IDs().size())
        series.seriesPlayerData.clear();
    // Trophies of -5 become 0 and 250,000 become 100,000. At that limit more than 21,000 series
    // could be added up before a 32-bit total overflowed.
    for (SeriePlayerData& serie : series.seriesPlayerData)
        serie.Trophy = std::clamp(serie.Trophy, 0, MostTrophies);
}

std::optional<std::uint16_t> LeagueOf(const Engine::Cloud::Items& records) {
    try {
        const Engine::Cloud::Item* record = records.Find(std::string(Keys::GAME_STATE_LEAGUE_ID));
        const auto league = record ? record->As<std::uint16_t>() : std::uint16_t{};
        // The record is checked again because a missing one yields 0 above, which must not pass
        // for a league number.
        if (record && LeagueDatabase::GetInstance()->Find(league)) return league;
    } catch (const std::exception&) {
        // The same as none.
    }
    return {};
}

}  // namespace

PublicProfile PublicProfile::Own() {
    const GameState& state = GameState::Current();
    return {.Player = state.Player,
            .Stats = state.Stats,
            .Series = state.SeriesPlayerData,
            .LineUp = state.AllTeamsData->GetSelectedTeam().TeamConfig,
            .LeagueID = state.LeagueGameStateData->CurrentPlayerLeagueID};
}

// Failures of the request itself reach the caller; failures of single records don't.
Engine::Task<PublicProfile> PublicProfile::OfOther(std::string playerID) {
    std::vector<std::string> keys;
    for (const std::string_view key :
         {Keys::GAME_STATE_PLAYER, Keys::GAME_STATE_STATS, Keys::GAME_STATE_SERIES,
          Keys::GAME_STATE_TEAM, Keys::GAME_STATE_LEAGUE_ID})
        keys.emplace_back(key);
    const Engine::Cloud::Items records =
        co_await Engine::Cloud::Backend::Current().PlayerData->LoadOfPlayer(playerID, keys);
    // Read ahead of the others because it must be mended while it can still be changed: the
    // profile holds it as const.
    const auto series =
        Read<GameStateSystem::SeriesPlayerData>(records, Keys::GAME_STATE_SERIES, playerID);
    if (series) Mend(*series);
    co_return PublicProfile{
        .Player = Read<GameStateSystem::PlayerData>(records, Keys::GAME_STATE_PLAYER, playerID),
        .Stats = Read<GameStateSystem::StatsData>(records, Keys::GAME_STATE_STATS, playerID),
        .Series = series,
        .LineUp = Matchmaking::SelectedLineUp(
            Read<Teams::AllTeamsData>(records, Keys::GAME_STATE_TEAM, playerID).Get()),
        .LeagueID = LeagueOf(records)};
}

}  // namespace Orvane::League
