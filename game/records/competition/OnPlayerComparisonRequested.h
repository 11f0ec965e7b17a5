#pragma once

#include "game/records/competition/Participant.h"

namespace Orvane {

/// Asks for the player beside another one.
struct OnPlayerComparisonRequested {
    std::string PlayerID;
    std::optional<std::uint16_t> LeagueID;
    // Who race against each other, with the teams that ride. Without them each shows the team that
    // he has chosen.
    std::shared_ptr<const Parties::Participant> Player;
    std::shared_ptr<const Parties::Participant> Rival;
};

}  // namespace Orvane
