#pragma once

#include <optional>
#include <vector>

namespace Orvane::Race {

/// When a rider passed which place of the race.
class RaceTrail {
public:
    /// He is so many metres into the race after so many seconds.
    void Add(float distance, float seconds);
    /// None for a place that he hasn't reached yet, or that lies before his first one.
    std::optional<float> TimeAt(float distance) const;

private:
    struct Mark {
        float Distance;  // m
        float Seconds;
    };
    std::vector<Mark> _marks;  // the newest one moves with him
};

}  // namespace Orvane::Race
