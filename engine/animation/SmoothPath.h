#pragma once

#include <vector>

#include "engine/base/Vector3.h"

namespace Engine {

/// A smooth curve through points, measured along its own length.
class SmoothPath {
public:
    SmoothPath() = default;
    explicit SmoothPath(std::vector<Vector3> points, bool isClosed = false);

    float Length() const { return _samples.empty() ? 0 : _samples.back().Distance; }
    /// Held to the ends. Zero without points.
    Vector3 At(float distance) const;
    /// Of length 1, where the path has a direction.
    Vector3 DirectionAt(float distance) const;

private:
    struct Sample {
        Vector3 Position;
        float Distance;
    };
    const Sample* After(float distance) const;

    std::vector<Sample> _samples;
};

}  // namespace Engine
