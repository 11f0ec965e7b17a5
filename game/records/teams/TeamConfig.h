#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>
#include <vector>

#include "game/core/utils/DataUtils.h"

namespace Orvane::Teams {

/// A line-up: two riders, a bike and its six parts.
struct TeamConfig {
    IDWithLevel pilotA_IDLevel{};  // none: an empty place
    IDWithLevel pilotB_IDLevel{};
    std::uint16_t bike_ID = 0;
    std::vector<IDWithLevel> bikePart_IDLevels;  // one of each type, in any order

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
