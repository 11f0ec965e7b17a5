/*
 * Fills one row of a weekend's board with the player, his points and a rank coloured by zone.
 */
#include "game/competition/grand_prix/GrandPrixLeaderboardEntry.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(GrandPrixLeaderboardEntry);

void GrandPrixLeaderboardEntry::Load(const Engine::Cloud::BoardEntry& entry,
                                     GrandPrixLeaderboardTier tier) {
    // When the base can't fill the row, points and colour stay untouched.
    if (!LoadPlayer(entry)) return;
    _pointsText->SetText(fmt::format("{:.0f}", entry.Score));
    switch (tier) {
        case GrandPrixLeaderboardTier::GOLD:
            Rank().Color = _goldColor;
            break;
        case GrandPrixLeaderboardTier::SILVER:
            Rank().Color = _silverColor;
            break;
        case GrandPrixLeaderboardTier::COPPER:
            Rank().Color = _copperColor;
            break;
        // Keeps the colour the rank already has. A row used twice would therefore keep its earlier
        // zone's colour; the board makes new copies instead.
        case GrandPrixLeaderboardTier::NONE:
            break;
    }
}

}  // namespace Orvane
