#pragma once

#include "game/race/parties/Party.h"

namespace Orvane::Race {

/// How far the player has come, as the tables of stats name it.
struct CompetitionLevel {
    std::string Serie;   // a text key; empty outside of duels
    std::string League;  // a text key; empty without a game around the race

    static CompetitionLevel Of(const Parties::Party& party);
};

}  // namespace Orvane::Race
