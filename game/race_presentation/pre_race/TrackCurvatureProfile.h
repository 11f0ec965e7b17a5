#pragma once

#include <vector>

#include "engine/base/Vector3.h"

namespace Orvane::Race {

/// Tells how far round a lap somebody is after a share of its time: bends take longer than
/// straights.
class TrackCurvatureProfile {
public:
    TrackCurvatureProfile() = default;
    /// Along the closed line through these points.
    explicit TrackCurvatureProfile(const std::vector<Engine::Vector3>& line);

    /// Both are shares of the lap. Without a line they are the same.
    float Evaluate(float time) const;
    /// At a point of the line, from 0.2 in a hairpin to 1.
    float GetSpeed(int point) const;
    /// Tells in the log how sharp and how fast each point of the line is.
    void DebugField() const;

private:
    std::vector<float> _turns;  // degrees, at each point
    std::vector<float> _speed;
    std::vector<float> _dist;  // up to each point, and for the whole lap
    std::vector<float> _time;  // the same
};

}  // namespace Orvane::Race
