#pragma once

#include <vector>

#include "engine/base/JsonForms.h"

namespace Orvane::Telemetry::Utils {

/// What several durations have in common; all zero for none.
struct DurationData {
    DurationData() = default;
    explicit DurationData(std::vector<Engine::TimeSpan> durations);

    Engine::TimeSpan Total;
    Engine::TimeSpan Average;
    Engine::TimeSpan Median;
    Engine::TimeSpan Shortest;
    Engine::TimeSpan Longest;

    BOOST_DESCRIBE_CLASS(DurationData, (), (Total, Average, Median, Shortest, Longest), (), ())
};

/// Between two in the middle, rounded to the even number; 0 for none.
int ComputeMedian(std::vector<int> values);

}  // namespace Orvane::Telemetry::Utils
