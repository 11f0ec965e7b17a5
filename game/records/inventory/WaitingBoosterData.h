#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>

namespace Orvane::GameStateSystem {

/// A pack that the player has not opened yet.
struct WaitingBoosterData {
    std::uint32_t Number = 0;  // tells it from its like; 0 is none
    std::uint16_t BoosterID = 0;
    std::uint16_t SerieID = 0;
    std::int32_t TriesLeft = 0;  // to make a better pack of it

    BOOST_DESCRIBE_CLASS(WaitingBoosterData, (), (Number, BoosterID, SerieID, TriesLeft), (), ())
};

}  // namespace Orvane::GameStateSystem
