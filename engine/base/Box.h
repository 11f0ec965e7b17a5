#pragma once

#include <algorithm>
#include <limits>

#include "engine/base/Matrix4.h"

namespace Engine {

/// A box along the axes. As made it is empty and grows by what is added.
struct Box {
    Vector3 Min{std::numeric_limits<float>::max(), std::numeric_limits<float>::max(),
                std::numeric_limits<float>::max()};
    Vector3 Max{-std::numeric_limits<float>::max(), -std::numeric_limits<float>::max(),
                -std::numeric_limits<float>::max()};

    bool IsEmpty() const { return Min.X > Max.X; }
    Vector3 Center() const { return IsEmpty() ? Vector3{} : (Min + Max) * 0.5f; }
    Vector3 Size() const { return IsEmpty() ? Vector3{} : Max - Min; }

    void Add(Vector3 p) {
        Min = {std::min(Min.X, p.X), std::min(Min.Y, p.Y), std::min(Min.Z, p.Z)};
        Max = {std::max(Max.X, p.X), std::max(Max.Y, p.Y), std::max(Max.Z, p.Z)};
    }
    void Add(const Box& box) {
        if (box.IsEmpty()) return;
        Add(box.Min);
        Add(box.Max);
    }
    /// The box around this one once `place` has moved it.
    Box In(const Matrix4& place) const;
};

}  // namespace Engine
