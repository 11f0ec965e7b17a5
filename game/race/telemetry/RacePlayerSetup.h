#pragma once

#include <cstdint>
#include "game/race/telemetry/BikeTires.h"

namespace Orvane::Race {

/// What the player chose before the start.
struct RacePlayerSetup {
    BikeTires FirstBikeTires;
    BikeTires SecondBikeTires;
    // 0 without a drink.
    std::uint16_t FirstDrinkID = 0;
    std::uint16_t SecondDrinkID = 0;

    BOOST_DESCRIBE_CLASS(RacePlayerSetup, (),
                         (FirstBikeTires, SecondBikeTires, FirstDrinkID, SecondDrinkID), (), ())
};

}  // namespace Orvane::Race
