#pragma once

#include <boost/describe/class.hpp>

namespace Orvane {

/// What holds for all leagues.
struct LeagueParams {
    bool ActiveSeparation = false;  // each league has a board for early and one for late series

    BOOST_DESCRIBE_CLASS(LeagueParams, (), (ActiveSeparation), (), ())
};

}  // namespace Orvane
