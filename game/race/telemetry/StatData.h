#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>
#include <string>

namespace Orvane::Telemetry::Utils {

/// One stat of a card, as it was.
struct StatData {
    std::string StatType;
    std::uint32_t Value = 0;

    BOOST_DESCRIBE_CLASS(StatData, (), (StatType, Value), (), ())
};

}  // namespace Orvane::Telemetry::Utils
