#pragma once

#include <cstdint>

namespace Orvane::Parties {

/// What a duel has brought the player, as it was booked.
struct DuelOutcome {
    bool IsWon = false;
    std::uint32_t RacePoints = 0;  // of both riders
    std::uint32_t PassPoints = 0;  // what these are for the race pass, with its boosts
    std::int32_t Trophies = 0;     // against those he had before the duel
    std::uint64_t Prize = 0;       // coins
    bool CountsForSerie = false;   // a duel of an earlier series, or of a completed one, doesn't
};

}  // namespace Orvane::Parties
