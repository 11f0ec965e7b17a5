#pragma once

#include <boost/describe/enum.hpp>
#include <cstdint>

#include "engine/base/OrderedMap.h"

namespace Orvane::StatsSystem {

/// What riders and bikes are good at.
enum class StatsType {
    SPEED,
    CORNERING,
    STABILITY,
    TIRE_DEGRADATION,
    BRAKING,
    QUALIFICATION,
    RACE_START,
    OVERTAKING,
    DEFENDING,
    STAMINA,
};
BOOST_DESCRIBE_ENUM(StatsType, SPEED, CORNERING, STABILITY, TIRE_DEGRADATION, BRAKING,
                    QUALIFICATION, RACE_START, OVERTAKING, DEFENDING, STAMINA)

/// A stat that is missing does not exist for that card: it is no zero.
using StatValues = Engine::OrderedMap<StatsType, std::uint32_t>;
/// Growth of cards, or factors of a track.
using StatWeights = Engine::OrderedMap<StatsType, float>;

}  // namespace Orvane::StatsSystem
