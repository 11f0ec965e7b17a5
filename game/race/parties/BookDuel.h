#pragma once

#include "game/race/parties/SerieParty.h"

namespace Orvane::Parties {

/// Books all that a scored duel brings the player, without a wait, so that it is saved whole or not
/// at all. A duel is booked once; the next call only answers what was booked.
const DuelOutcome& BookDuel(SerieParty& party);

}  // namespace Orvane::Parties
