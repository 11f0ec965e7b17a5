/*
 * Keeps the player's league, his tier in it and the series by which his board is split. A new
 * record starts in league 0, and UpdateLeagueID later moves it by one finished board at a time,
 * using the league table to skip numbers that are gone. GetLeagueData turns the stored number into
 * a row and still gives one while the table is empty, so its callers can read the number and
 * colours either way.
 */
#include "game/records/LeagueGameStateData.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Reflection.h"
#include "game/records/GameState.h"
#include "game/records/Keys.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/economy/ProgressReport.h"
#include "game/tables/Keys.h"
#include "game/tables/competition/LeagueDatabase.h"
#include "game/tables/competition/SerieData.h"

namespace Orvane::GameStateSystem {

LeagueGameStateData::LeagueGameStateData()
    : IGameStateData(Keys::GAME_STATE_LEAGUE, Keys::GAME_STATE_LEAGUE_ID) {}

Engine::Share<LeagueGameStateData> LeagueGameStateData::CreateDefaultLeagueGameStateData() {
    const auto league = Engine::MakeShare<LeagueGameStateData>();
    const auto params = DataLoadingHelper::LoadData<LeagueParams>(Keys::LEAGUES_PARAMS);
    // Without the parameters the text stays empty, which means a board that isn't split. Otherwise
    // this takes the place of the series' NameKey that UpdateLeagueID writes here later.
    if (params && params->ActiveSeparation) league->CurrentPlayerSerieLeague = "NOVICE CUP";
    return league;
}

std::shared_ptr<League::LeagueData> LeagueGameStateData::GetLeagueData() const {
    const auto leagues = League::LeagueDatabase::GetInstance();
    if (!leagues->IsEmpty()) return leagues->GetDataByID(CurrentPlayerLeagueID);
    // Made anew on each call and never put into the table. It carries the player's own number, so
    // code that reads the ID goes on working.
    return std::make_shared<League::LeagueData>(
        League::LeagueData{.ID = CurrentPlayerLeagueID,
                           .NameKey = "Season.League",
                           .GradientColor = {{0.35f, 0.39f, 0.45f, 1}, {0.17f, 0.19f, 0.23f, 1}}});
}

void LeagueGameStateData::UpdateLeagueID(League::LeagueLeaderboardTier previousTier) {
    using enum League::LeagueLeaderboardTier;
    if (previousTier == UP) ReportProgress("LeagueUp");
    const auto leagues = League::LeagueDatabase::GetInstance();
    // Any tier other than UP and BOTTOM leaves him where he is.
    const int step = previousTier == UP ? 1 : previousTier == BOTTOM ? -1 : 0;
    const int highest = leagues->GetMaxLeagueID();
    int league = GetLeagueData()->ID + step;
    // Goes on in the direction of the move. Going up from 3 with 4 taken out and 5 present, league
    // goes from 4 to 5 and stops. At 0 or at the highest number the search ends in any case.
    while (league > 0 && league < highest && !leagues->Find(static_cast<std::uint16_t>(league)))
        league += step;  // past one that was taken out
    // Going down from 0 gives -1, which has to become 0 before it is stored: as an unsigned 16-bit
    // number it would be 65535.
    CurrentPlayerLeagueID = static_cast<std::uint16_t>(std::clamp(league, 0, highest));
    CurrentPlayerSerieLeague = leagues->GetLeagueParams().ActiveSeparation
                                   ? Record<SeriesPlayerData>().GetMostAdvancedSerieData()->NameKey
                                   : "";
    // The old tier belonged to the finished board, so he starts the next one from the default.
    CurrentPlayerTier = BOTTOM;
}

std::string LeagueGameStateData::ToString() const {
    return fmt::format(
        "[LEAGUE GAME STATE DATA] (CurrentPlayerLeagueID: {}, CurrentPlayerTier: {})",
        CurrentPlayerLeagueID, Engine::EnumName(CurrentPlayerTier));
}

}  // namespace Orvane::GameStateSystem
