#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>
#include <string>

namespace Orvane::Telemetry::Utils {

/// How one rider did in a qualifying or a race.
struct PilotResultData {
    std::string PilotName;
    std::uint16_t PilotID = 0;
    std::int32_t PilotPosition = 0;  // from 1
    std::uint32_t PilotScore = 0;    // of his card, as this player owns it
    double PilotTime = 0;            // s of a qualifying; a race keeps none

    BOOST_DESCRIBE_CLASS(PilotResultData, (),
                         (PilotName, PilotID, PilotPosition, PilotScore, PilotTime), (), ())
};

}  // namespace Orvane::Telemetry::Utils
