#pragma once

#include "game/race/telemetry/BikeSetup.h"

namespace Orvane {

class Pilot;

namespace Telemetry::Utils {

/// A rider and his bike, as they were when a record was made.
struct PilotSetup {
    PilotSetup() = default;
    explicit PilotSetup(const Pilot& pilot);

    std::string PilotName;
    std::uint16_t PilotID = 0;
    std::string PilotRarity;
    std::uint16_t PilotSerie = 0;
    std::vector<StatData> PilotStats;
    std::uint32_t PilotScore = 0;
    Utils::BikeSetup BikeSetup;

    BOOST_DESCRIBE_CLASS(PilotSetup, (),
                         (PilotName, PilotID, PilotRarity, PilotSerie, PilotStats, PilotScore,
                          BikeSetup),
                         (), ())
};

}  // namespace Telemetry::Utils

}  // namespace Orvane
