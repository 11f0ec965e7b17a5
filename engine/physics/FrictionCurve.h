#pragma once

#include <boost/describe/class.hpp>

namespace Engine {

/// How much a tyre grips at a slip: from nothing up to the extremum, then down to the asymptote.
struct FrictionCurve {
    float ExtremumSlip = 0.15f;
    float ExtremumValue = 3;
    float AsymptoteSlip = 0.4f;
    float AsymptoteValue = 2.2f;
    float Stiffness = 1;  // a factor on all of it

    BOOST_DESCRIBE_CLASS(FrictionCurve, (),
                         (ExtremumSlip, ExtremumValue, AsymptoteSlip, AsymptoteValue, Stiffness),
                         (), ())
};

}  // namespace Engine
