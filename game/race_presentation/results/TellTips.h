#pragma once

#include "game/race/parties/SerieParty.h"

namespace Orvane::Race::DuelResults {

/// Measures a duel that is over, for the advice on the loading screen.
void TellTips(const Parties::SerieParty& party);

}  // namespace Orvane::Race::DuelResults
