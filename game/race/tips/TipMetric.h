#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane {

/// What a race is measured by to find the advice that fits it.
enum class TipMetric {
    NONE,
    GAP_PERCENT,
    STAMINA_PERCENT,
    STAMINA_REACHED_ZERO,
    TYRE_REMAINING_PERCENT,
    ATTACK_RATIO,
    HAS_FASTEST_LAP,
    DRINKS_COUNT
};
BOOST_DESCRIBE_ENUM(TipMetric, NONE, GAP_PERCENT, STAMINA_PERCENT, STAMINA_REACHED_ZERO,
                    TYRE_REMAINING_PERCENT, ATTACK_RATIO, HAS_FASTEST_LAP, DRINKS_COUNT)

}  // namespace Orvane
