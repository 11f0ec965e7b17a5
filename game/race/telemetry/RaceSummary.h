#pragma once

#include "game/race/telemetry/PlayersRaceResultData.h"

namespace Orvane::Race {

/// How a race ended.
struct RaceSummary {
    Telemetry::Utils::PlayersRaceResultData Results;
    bool HasPlayerWon = false;
    std::int32_t PlayerPosition = -1;  // of his team, from 0; -1 when it did not ride

    BOOST_DESCRIBE_CLASS(RaceSummary, (), (Results, HasPlayerWon, PlayerPosition), (), ())
};

}  // namespace Orvane::Race
