#pragma once

#include "engine/base/Quaternion.h"

namespace Engine {

/// Where something is and how it is turned.
struct Pose {
    Vector3 Position;
    Quaternion Rotation;

    constexpr Vector3 ToWorld(Vector3 localPoint) const { return Position + Rotation * localPoint; }
    constexpr Vector3 ToLocal(Vector3 worldPoint) const {
        return Rotation.Inverse() * (worldPoint - Position);
    }
    /// What undoes it.
    constexpr Pose Inverse() const { return {Rotation.Inverse() * -Position, Rotation.Inverse()}; }

    /// The pose of something that stands at `b` within `a`.
    friend constexpr Pose operator*(const Pose& a, const Pose& b) {
        return {a.ToWorld(b.Position), a.Rotation * b.Rotation};
    }
    friend constexpr bool operator==(const Pose& a, const Pose& b) = default;
};

}  // namespace Engine
