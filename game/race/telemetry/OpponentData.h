#pragma once

#include "game/race/telemetry/TeamSetup.h"

namespace Orvane {

namespace Parties {
struct Participant;
}

namespace Telemetry::Utils {

/// Whom the player raced against.
struct OpponentData {
    OpponentData() = default;
    explicit OpponentData(const Parties::Participant& participant);

    std::string OpponentName;
    std::string OpponentID;
    std::string OpponentCountry;  // in the player's language
    Utils::TeamSetup TeamSetup;
    std::int32_t Trophies = 0;

    BOOST_DESCRIBE_CLASS(OpponentData, (),
                         (OpponentName, OpponentID, OpponentCountry, TeamSetup, Trophies), (), ())
};

}  // namespace Telemetry::Utils

}  // namespace Orvane
