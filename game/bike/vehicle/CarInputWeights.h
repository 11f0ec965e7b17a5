#pragma once

#include <boost/describe/class.hpp>

namespace Orvane::Vehicle {

/// How much a rider's own commands count beside those of others.
struct CarInputWeights {
    float HorizontalInputWeight = 1;
    float AccelerationInputWeight = 1;
    float BrakeReverseInputWeight = 1;
    float PitchInputWeight = 1;

    BOOST_DESCRIBE_CLASS(CarInputWeights, (),
                         (HorizontalInputWeight, AccelerationInputWeight, BrakeReverseInputWeight,
                          PitchInputWeight),
                         (), ())
};

}  // namespace Orvane::Vehicle
