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

    struct Mark {
        float Distance = 0;  // m
        float Seconds = 0;
    };
    /// Where he is now; none before he was anywhere.
    std::optional<Mark> Newest() const {
        return _marks.empty() ? std::nullopt : std::optional(_marks.back());
    }

private:
    std::vector<Mark> _marks;  // the newest one moves with him
};

}  // namespace Orvane::Race
