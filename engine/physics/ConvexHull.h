#pragma once

#include <span>
#include <vector>

#include "engine/physics/Boxes.h"

namespace Engine {

/// The smallest bulging form around some points: what a mesh becomes when it moves freely.
class ConvexHull {
public:
    struct Face {
        Vector3 Normal;  // outward
        float Distance;  // from the origin along the normal
    };

    explicit ConvexHull(std::span<const Vector3> points);

    const std::vector<Vector3>& Corners() const { return _corners; }
    const std::vector<Face>& Faces() const { return _faces; }
    const Box& Bounds() const { return _box; }

private:
    std::vector<Vector3> _corners;
    std::vector<Face> _faces;
    Box _box;
};

}  // namespace Engine
