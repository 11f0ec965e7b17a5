#pragma once

#include <optional>
#include <vector>
#include "game/race/telemetry/PilotResultData.h"

namespace Orvane::Telemetry::Utils {

/// One team's result of a race. A team that did not ride leaves all of it empty.
struct PlayerResultData {
    std::optional<std::string> PlayerName;
    std::optional<std::string> PlayerID;
    std::int32_t TeamScore = 0;
    std::optional<std::vector<PilotResultData>> Results;

    BOOST_DESCRIBE_CLASS(PlayerResultData, (), (PlayerName, PlayerID, TeamScore, Results), (), ())
};

}  // namespace Orvane::Telemetry::Utils
