/*
 * Reduces lists of durations or whole numbers to a few figures, taking each list by value because
 * the median needs it sorted.
 */
#include "game/test_rides/telemetry/DurationData.h"

#include <algorithm>
#include <cmath>

namespace Orvane::Telemetry::Utils {

using Engine::TimeSpan;

DurationData::DurationData(std::vector<TimeSpan> durations) {
    if (durations.empty()) return;
    std::ranges::sort(durations);
    const std::size_t middle = durations.size() / 2;
    for (const TimeSpan duration : durations)
        Total = Total + duration;
    // Whole ticks: a total of 10 over 4 durations gives 2.
    Average = TimeSpan(Total.Ticks() / static_cast<std::int64_t>(durations.size()));
    // With 10, 20, 40 and 50 ticks, middle is 2 and the median (20 + 40) / 2 = 30.
    Median = durations.size() % 2 == 1
                 ? durations[middle]
                 : TimeSpan((durations[middle - 1] + durations[middle]).Ticks() / 2);
    Shortest = durations.front();
    Longest = durations.back();
}

int ComputeMedian(std::vector<int> values) {
    if (values.empty()) return 0;
    std::ranges::sort(values);
    const std::size_t middle = values.size() / 2;
    if (values.size() % 2 == 1) return values[middle];
    // Adding as doubles keeps two large values from overflowing an int. In the default rounding
    // mode 2 and 3 give 2, while 3 and 4 give 4.
    return static_cast<int>(
        std::nearbyint((static_cast<double>(values[middle - 1]) + values[middle]) / 2));
}

}  // namespace Orvane::Telemetry::Utils
