#pragma once

#include <boost/describe/class.hpp>
#include <string>

#include "engine/base/JsonForms.h"

namespace Orvane {

/// A running boost as it is saved.
struct TempModifierData {
    std::string Type;  // what it multiplies
    float Multiplier = 1;
    std::int32_t DurationInMinutes = 0;
    Engine::DateTime StartTime;  // UTC

    BOOST_DESCRIBE_CLASS(TempModifierData, (), (Type, Multiplier, DurationInMinutes, StartTime), (),
                         ())
};

}  // namespace Orvane
