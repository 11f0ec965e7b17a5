#pragma once

#include <vector>
#include "game/race/telemetry/StatData.h"

namespace Orvane {

namespace Bikes {
class Bike;
}

namespace Telemetry::Utils {

/// A bike, as it was when a record was made.
struct BikeSetup {
    BikeSetup() = default;
    explicit BikeSetup(const Bikes::Bike& bike);

    std::string BikeName;  // the key of its text
    std::uint16_t BikeID = 0;
    std::string BikeRarity;
    std::uint16_t BikeSerie = 0;
    std::vector<StatData> BikeStats;
    std::uint32_t BikeScore = 0;

    BOOST_DESCRIBE_CLASS(BikeSetup, (),
                         (BikeName, BikeID, BikeRarity, BikeSerie, BikeStats, BikeScore), (), ())
};

}  // namespace Telemetry::Utils

}  // namespace Orvane
