#pragma once

#include <boost/describe/class.hpp>
#include "game/terms/TireType.h"

namespace Orvane::Race {

/// The tyres on which a bike started.
struct BikeTires {
    TireType FrontTireID = TireType::SOFT;
    TireType RearTireID = TireType::SOFT;

    BOOST_DESCRIBE_CLASS(BikeTires, (), (FrontTireID, RearTireID), (), ())
};

}  // namespace Orvane::Race
