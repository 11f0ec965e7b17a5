#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane {

/// How the cover that hides a change of scenes comes and goes.
enum class BlackScreenType {
    ANIMATED,  // an animation of its own
    FADE,      // plain black
};
BOOST_DESCRIBE_ENUM(BlackScreenType, ANIMATED, FADE)

}  // namespace Orvane
