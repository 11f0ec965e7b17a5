#pragma once

#include <array>

#include "game/race/parties/SerieParty.h"

namespace Orvane::Race::DuelResults {

/// The riders who decide a duel: the player's A and B, then the rival's.
using DuelPilots = std::array<Engine::Share<Pilot>, 4>;
DuelPilots PilotsOf(const Parties::SerieParty& party);

inline bool IsPlayers(std::size_t index) {
    return index < 2;
}

}  // namespace Orvane::Race::DuelResults
