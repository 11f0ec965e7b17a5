#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane {

/// The three parts of a Grand Prix weekend.
enum class GrandPrixSession { QUALIFYING, SPRINT, MAIN_RACE };
BOOST_DESCRIBE_ENUM(GrandPrixSession, QUALIFYING, SPRINT, MAIN_RACE)

}  // namespace Orvane
