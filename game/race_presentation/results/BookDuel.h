#pragma once

#include "engine/base/Task.h"
#include "game/race/parties/SerieParty.h"

namespace Orvane::Race::DuelResults {

/// Books all that a scored duel brings the player, without a wait, so that it is saved whole or not
/// at all. A duel is booked once; the next call only answers what was booked.
const Parties::DuelOutcome& BookDuel(Parties::SerieParty& party);

/// A season that has ended takes its numbers along first, or it would take this duel's too. Then
/// the duel is booked, and the league hears of its points by and by. Whoever waits for it may do so
/// at the same time as others.
Engine::Task<> EndDuel(Engine::Share<Parties::SerieParty> party);

}  // namespace Orvane::Race::DuelResults
