/*
 * Fills one row of a league board: the base class loads who the player is, then the packed score
 * is split into wins and points, and the rank takes a colour that tells what the place means for
 * next season.
 */
#include "game/competition/leagues/LeagueLeaderboardEntry.h"

#include "engine/base/NumberText.h"
#include "engine/scene/Register.h"
#include "game/core/time/TimeExtensions.h"
#include "game/records/GameState.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/competition/LeagueLeaderboardHelper.h"

namespace Orvane::League {

REGISTER_COMPONENT(LeagueLeaderboardEntry);

void LeagueLeaderboardEntry::Load(const Engine::Cloud::BoardEntry& entry,
                                  LeagueLeaderboardTier zone, bool isWinningRacePass) {
    // Without a loaded player the row's texts and rank colour stay untouched.
    if (!LoadPlayer(entry)) return;
    const auto [wins, points] = LeagueLeaderboardHelper::UnpackScore(entry.Score);
    _winsText->SetText(std::to_string(wins));
    _avgPointsText->SetText(Engine::NumberText(points, "0.#", TimeExtensions::CurrentCulture()));
    // The race pass goes before the zone: a winner who also stands in the UP zone gets the pass
    // colour.
    if (isWinningRacePass) {
        Rank().Color = _premiumPassColor;
    } else if (zone == LeagueLeaderboardTier::UP) {
        Rank().Color = _gradationColor;
    } else if (zone == LeagueLeaderboardTier::BOTTOM) {
        Rank().Color = _relegationColor;
    }
}

std::optional<std::uint16_t> LeagueLeaderboardEntry::PopupLeagueId() const {
    return Record<LeagueGameStateData>().CurrentPlayerLeagueID;
}

}  // namespace Orvane::League
