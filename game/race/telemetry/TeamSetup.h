#pragma once

#include "game/race/telemetry/PilotSetup.h"
#include "game/records/teams/Team.h"

namespace Orvane::Telemetry::Utils {

/// A team, as it was when a record was made.
struct TeamSetup {
    TeamSetup() = default;
    explicit TeamSetup(const Teams::Team& team);

    PilotSetup PilotA_Setup;
    PilotSetup PilotB_Setup;
    std::uint32_t TeamScore = 0;

    BOOST_DESCRIBE_CLASS(TeamSetup, (), (PilotA_Setup, PilotB_Setup, TeamScore), (), ())
};

}  // namespace Orvane::Telemetry::Utils
