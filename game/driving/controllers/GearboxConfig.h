#pragma once

#include <boost/describe/class.hpp>
#include <vector>

namespace Zelvic {

struct GearboxConfig {
    float ChangeUpGearTime = 0.3f;  // s without drive
    float ChangeDownGearTime = 0.2f;
    bool AutomaticGearBox = true;
    std::vector<float> GearsRatio;  // first gear first
    float MainRatio = 1;            // between gearbox and wheel
    bool HasRGear = true;
    float ReverseGearRatio = 1;

    BOOST_DESCRIBE_CLASS(GearboxConfig, (),
                         (ChangeUpGearTime, ChangeDownGearTime, AutomaticGearBox, GearsRatio,
                          MainRatio, HasRGear, ReverseGearRatio),
                         (), ())
};

}  // namespace Zelvic
