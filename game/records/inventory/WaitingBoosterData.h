#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>

#include "game/terms/Quality.h"

namespace Orvane::GameStateSystem {

/// A pack that the player has not opened yet.
struct WaitingBoosterData {
    std::uint32_t Number = 0;  // tells it from its like; 0 is none
    std::uint16_t BoosterID = 0;
    std::uint16_t SerieID = 0;
    std::int32_t TriesLeft = 0;                             // to make a better pack of it
    Boosters::Quality Quality = Boosters::Quality::SILVER;  // of another, should its kind be gone

    BOOST_DESCRIBE_CLASS(WaitingBoosterData, (), (Number, BoosterID, SerieID, TriesLeft, Quality),
                         (), ())
};

}  // namespace Orvane::GameStateSystem
