/*
 * Holds the player's league by its ID and passes two keys to the base class, one for the record
 * and one for the league ID.
 */
#include "game/gamestate/LeagueGameStateData.h"

#include <fmt/format.h>

#include "engine/base/Reflection.h"
#include "game/competition/LeagueDatabase.h"
#include "game/core/constants/Keys.h"

namespace Orvane::GameStateSystem {

LeagueGameStateData::LeagueGameStateData()
    : IGameStateData(Keys::GAME_STATE_LEAGUE, Keys::GAME_STATE_LEAGUE_ID) {}

// Looked up anew at each call, so a changed CurrentPlayerLeagueID takes effect at once.
std::shared_ptr<League::LeagueData> LeagueGameStateData::GetLeagueData() const {
    return League::LeagueDatabase::GetInstance()->GetDataByID(CurrentPlayerLeagueID);
}

std::string LeagueGameStateData::ToString() const {
    return fmt::format(
        "[LEAGUE GAME STATE DATA] (CurrentPlayerLeagueID: {}, CurrentPlayerTier: {})",
        CurrentPlayerLeagueID, Engine::EnumName(CurrentPlayerTier));
}

}  // namespace Orvane::GameStateSystem
