#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>
#include <vector>

namespace Orvane::Teams {

/// A line-up: two riders, a bike and its six parts. Riders and parts are numbers with a level.
struct TeamConfig {
    std::int16_t pilotA_IDLevel = 0;  // 0: an empty place
    std::int16_t pilotB_IDLevel = 0;
    std::uint16_t bike_ID = 0;
    std::vector<std::int16_t> bikePart_IDLevels;  // one of each type, in any order

    bool IsCorrectlySetUp() const;
    bool HasAllParts() const;
    static bool IsPilotInDataBase(std::uint16_t pilotID);
    static bool IsPilotInInventory(std::uint16_t pilotID);

    /// Fills the first place that has no rider of the player's. He may stand in both.
    void AssignPilotIfEmpty(std::uint16_t pilotID);
    void AssignPartIfEmpty(std::uint16_t partID);

    BOOST_DESCRIBE_CLASS(TeamConfig, (),
                         (pilotA_IDLevel, pilotB_IDLevel, bike_ID, bikePart_IDLevels), (), ())
};

}  // namespace Orvane::Teams
