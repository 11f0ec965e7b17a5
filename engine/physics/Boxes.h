/*
 * Small helpers that build, grow, compare and turn boxes whose faces lie along the axes.
 */
#pragma once

#include <cmath>

#include "engine/base/Box.h"
#include "engine/base/Pose.h"

namespace Engine {

constexpr float Far = std::numeric_limits<float>::max();

constexpr Box BoxAround(Vector3 center, Vector3 extents) {
    return {center - extents, center + extents};
}
constexpr Box Grown(const Box& box, float margin) {
    const Vector3 all{margin, margin, margin};
    return {box.Min - all, box.Max + all};
}
// Faces that just meet count as touching.
constexpr bool AreTouching(const Box& a, const Box& b) {
    return a.Min.X <= b.Max.X && a.Max.X >= b.Min.X && a.Min.Y <= b.Max.Y && a.Max.Y >= b.Min.Y &&
           a.Min.Z <= b.Max.Z && a.Max.Z >= b.Min.Z;
}

/// The box around one that stands at `pose`.
inline Box BoxAt(const Box& box, const Pose& pose) {
    if (box.IsEmpty()) return {};
    const auto absolute = [](Vector3 v) {
        return Vector3{std::abs(v.X), std::abs(v.Y), std::abs(v.Z)};
    };
    // Each turned axis, made positive, adds its reach to the three world axes, so the result holds
    // all corners but may be larger than needed. A quarter turn around Y makes half sizes (1, 2,
    // 3) into (3, 2, 1).
    const Vector3 half = box.Size() * 0.5f;
    return BoxAround(pose.ToWorld(box.Center()),
                     absolute(pose.Rotation * Vector3::Right) * half.X +
                         absolute(pose.Rotation * Vector3::Up) * half.Y +
                         absolute(pose.Rotation * Vector3::Forward) * half.Z);
}

}  // namespace Engine
