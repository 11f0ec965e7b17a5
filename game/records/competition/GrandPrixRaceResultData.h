#pragma once

#include <algorithm>
#include <boost/describe/class.hpp>
#include <cstdint>
#include <vector>

namespace Orvane {

struct GrandPrixPilotResult {
    std::uint16_t OfficialTeamID = 0;  // 0 for the player's riders
    std::int32_t Slot = 0;             // 0 for his team's rider A, 1 for rider B
    std::uint32_t Position = 0;        // from 1
    float BestLapTime = -1;            // s; -1 without a lap

    BOOST_DESCRIBE_CLASS(GrandPrixPilotResult, (), (OfficialTeamID, Slot, Position, BestLapTime),
                         (), ())
};

struct GrandPrixTeamResult {
    GrandPrixPilotResult PilotAResult;
    GrandPrixPilotResult PilotBResult{.Slot = 1};

    std::uint32_t BestPosition() const {
        return std::min(PilotAResult.Position, PilotBResult.Position);
    }

    BOOST_DESCRIBE_CLASS(GrandPrixTeamResult, (), (PilotAResult, PilotBResult), (), ())
};

/// How a session of a Grand Prix ended, as it is saved.
struct GrandPrixRaceResultData {
    GrandPrixTeamResult PlayerTeamResult;
    std::vector<GrandPrixTeamResult> OpponentsTeamsResults;

    BOOST_DESCRIBE_CLASS(GrandPrixRaceResultData, (), (PlayerTeamResult, OpponentsTeamsResults), (),
                         ())
};

}  // namespace Orvane
