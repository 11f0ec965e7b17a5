/*
 * Holds one entry per rider; those of the player and of the rival stand in the full list and again
 * in their own.
 */
#pragma once

#include <vector>
#include "game/race/telemetry/PilotResultData.h"

namespace Orvane::Telemetry::Utils {

/// A qualifying's results, fastest first.
struct RaceResultData {
    std::vector<PilotResultData> Results;
    std::vector<PilotResultData> PlayerTeamResult;
    std::vector<PilotResultData> RivalTeamResult;

    BOOST_DESCRIBE_CLASS(RaceResultData, (), (Results, PlayerTeamResult, RivalTeamResult), (), ())
};

}  // namespace Orvane::Telemetry::Utils
