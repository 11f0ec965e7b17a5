#pragma once

#include "game/race/telemetry/PlayerResultData.h"

namespace Orvane::Telemetry::Utils {

/// A race's results, the best team first.
struct PlayersRaceResultData {
    std::vector<PlayerResultData> Results;
    PlayerResultData PlayerTeamResult;
    PlayerResultData RivalTeamResult;

    BOOST_DESCRIBE_CLASS(PlayersRaceResultData, (), (Results, PlayerTeamResult, RivalTeamResult),
                         (), ())
};

}  // namespace Orvane::Telemetry::Utils
