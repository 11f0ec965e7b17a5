#pragma once

#include "engine/base/DateTime.h"
#include "game/race/telemetry/OpponentData.h"

namespace Orvane::Race {

/// What is known when a race's scenes are set up.
struct RaceSessionSignature {
    Engine::DateTime StartTime;  // local
    std::string SelectedMap;     // the key of the circuit's name
    // Of a duel in a series; 0 in all other races.
    std::uint32_t SerieID = 0;
    std::uint32_t SessionCost = 0;
    std::vector<Telemetry::Utils::OpponentData> Opponents;  // the rival is one of them
    Telemetry::Utils::OpponentData Rival;                   // the player, where there is none

    bool IsDuel() const { return SerieID != 0; }

    BOOST_DESCRIBE_CLASS(RaceSessionSignature, (),
                         (StartTime, SelectedMap, SerieID, SessionCost, Opponents, Rival), (), ())
};

}  // namespace Orvane::Race
