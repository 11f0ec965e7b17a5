#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>

namespace Orvane {

/// One of the weathers that a circuit can have.
struct WeatherData {
    float Weight = 0;            // among the circuit's weathers
    std::int32_t StartTemp = 0;  // °C of the track at the start
    float TempVariation = 0;     // °C a minute

    BOOST_DESCRIBE_CLASS(WeatherData, (), (Weight, StartTemp, TempVariation), (), ())
};

}  // namespace Orvane
