#pragma once

#include "engine/base/Vector3.h"

namespace Engine {

/// A rotation. Positive yaw turns right, positive pitch lowers the nose, positive roll lifts the
/// right side.
struct Quaternion {
    float X = 0;
    float Y = 0;
    float Z = 0;
    float W = 1;

    /// Degrees as (pitch, yaw, roll), that is about x, y and z; roll acts first, yaw last.
    static Quaternion Euler(Vector3 degrees);
    static Quaternion Euler(float x, float y, float z) { return Euler(Vector3{x, y, z}); }
    static Quaternion AngleAxis(float degrees, Vector3 axis);
    /// Looks along `forward` with its top toward `up`; no turn when `forward` has no direction.
    static Quaternion LookRotation(Vector3 forward, Vector3 up = Vector3::Up);
    static Quaternion FromTo(Vector3 from, Vector3 to);

    /// The angles that Euler would take, each in [0, 360).
    Vector3 EulerAngles() const;
    Quaternion Normalized() const;
    constexpr Quaternion Inverse() const { return {-X, -Y, -Z, W}; }

    friend constexpr Quaternion operator*(Quaternion a, Quaternion b) {
        return {a.W * b.X + a.X * b.W + a.Y * b.Z - a.Z * b.Y,
                a.W * b.Y - a.X * b.Z + a.Y * b.W + a.Z * b.X,
                a.W * b.Z + a.X * b.Y - a.Y * b.X + a.Z * b.W,
                a.W * b.W - a.X * b.X - a.Y * b.Y - a.Z * b.Z};
    }
    friend constexpr Vector3 operator*(Quaternion q, Vector3 v) {
        const Vector3 axis{q.X, q.Y, q.Z};
        const Vector3 t = Cross(axis, v) * 2.0f;
        return v + t * q.W + Cross(axis, t);
    }
    friend constexpr bool operator==(Quaternion a, Quaternion b) = default;
};

constexpr float Dot(Quaternion a, Quaternion b) {
    return a.X * b.X + a.Y * b.Y + a.Z * b.Z + a.W * b.W;
}

/// Along the shorter way.
Quaternion Slerp(Quaternion a, Quaternion b, float t);
float AngleBetween(Quaternion a, Quaternion b);

}  // namespace Engine
