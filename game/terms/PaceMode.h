/*
 * Names a rider's paces, from Eco up to Attack, then those of the start and the yellow flag.
 */
#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane {

/// How hard a rider pushes.
enum class PaceMode {
    Eco,
    Fast,
    Push,
    Attack,
    RaceStart,
    YellowFlag,
    PoorStart,
    NormalStart,
    PerfectStart
};
BOOST_DESCRIBE_ENUM(PaceMode, Eco, Fast, Push, Attack, RaceStart, YellowFlag, PoorStart,
                    NormalStart, PerfectStart)

}  // namespace Orvane
