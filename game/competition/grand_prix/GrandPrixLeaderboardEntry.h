/*
 * Declares a row of a weekend's board, which adds points and zone colours to the general entry.
 */
#pragma once

#include "game/competition/grand_prix/GrandPrixLeaderboardTier.h"
#include "game/competition/leagues/LeaderboardEntryDisplayer.h"

namespace Orvane {

/// A player on the board of a weekend.
class GrandPrixLeaderboardEntry final : public League::LeaderboardEntryDisplayer {
public:
    // The tier comes from the caller, since a single entry doesn't know how many others there are.
    void Load(const Engine::Cloud::BoardEntry& entry, GrandPrixLeaderboardTier tier);

private:
    Engine::Ref<Engine::Label> _pointsText;
    // Defaults for the three zones; NONE needs no colour of its own.
    Engine::Color _goldColor{1, 0.82f, 0.2f, 1};
    Engine::Color _silverColor{0.78f, 0.8f, 0.85f, 1};
    Engine::Color _copperColor{0.8f, 0.5f, 0.28f, 1};

    BOOST_DESCRIBE_CLASS(GrandPrixLeaderboardEntry, (LeaderboardEntryDisplayer), (), (),
                         (_pointsText, _goldColor, _silverColor, _copperColor))
};

}  // namespace Orvane
