/*
 * Builds rotations from angles, axes and directions, reads them back as angles, and blends and
 * compares them. AngleAxis is the base of Euler and of the half turn in FromTo. The header's
 * Inverse only flips the vector part, which undoes a rotation of length 1 only, so FromTo and
 * Slerp normalize what they return.
 */
#include "engine/base/Quaternion.h"

#include <algorithm>

#include "engine/base/Angle.h"

namespace Engine {

Quaternion Quaternion::AngleAxis(float degrees, Vector3 axis) {
    // A quaternion holds half the angle: 90 degrees about Up gives about (0, 0.707, 0, 0.707).
    const float half = degrees * RadiansPerDegree * 0.5f;
    const Vector3 part = axis.Normalized() * std::sin(half);
    return {part.X, part.Y, part.Z, std::cos(half)};
}

Quaternion Quaternion::Euler(Vector3 degrees) {
    // The rightmost factor acts first. EulerAngles solves for exactly this order, so the two must
    // change together.
    return AngleAxis(degrees.Y, Vector3::Up) * AngleAxis(degrees.X, Vector3::Right) *
           AngleAxis(degrees.Z, Vector3::Forward);
}

Quaternion Quaternion::LookRotation(Vector3 forward, Vector3 up) {
    const Vector3 z = forward.Normalized();
    if (z == Vector3::Zero) return {};
    Vector3 x = Cross(up, z).Normalized();
    // Looking straight along `up`, any level direction will do as the right one.
    if (x == Vector3::Zero)
        x = Cross(std::abs(z.Y) > 0.9f ? Vector3::Forward : Vector3::Up, z).Normalized();
    // `up` need not be at a right angle to `forward`, so the real top is worked out again from the
    // other two axes.
    const Vector3 y = Cross(z, x);

    // The axes are the columns of a rotation matrix, whose trace is 4 * W * W - 1. Above 0, W is
    // large enough to divide by; otherwise the largest diagonal entry picks the component to
    // divide by. Looking backward gives x = (-1, 0, 0), y = (0, 1, 0), z = (0, 0, -1): the trace
    // is -1, y.Y wins, s is 4 and the result is (0, 1, 0, 0).
    const float trace = x.X + y.Y + z.Z;
    if (trace > 0) {
        const float s = std::sqrt(trace + 1.0f) * 2.0f;
        return {(y.Z - z.Y) / s, (z.X - x.Z) / s, (x.Y - y.X) / s, 0.25f * s};
    }
    if (x.X > y.Y && x.X > z.Z) {
        const float s = std::sqrt(1.0f + x.X - y.Y - z.Z) * 2.0f;
        return {0.25f * s, (y.X + x.Y) / s, (z.X + x.Z) / s, (y.Z - z.Y) / s};
    }
    if (y.Y > z.Z) {
        const float s = std::sqrt(1.0f + y.Y - x.X - z.Z) * 2.0f;
        return {(y.X + x.Y) / s, 0.25f * s, (z.Y + y.Z) / s, (z.X - x.Z) / s};
    }
    const float s = std::sqrt(1.0f + z.Z - x.X - y.Y) * 2.0f;
    return {(z.X + x.Z) / s, (z.Y + y.Z) / s, 0.25f * s, (x.Y - y.X) / s};
}

Quaternion Quaternion::FromTo(Vector3 from, Vector3 to) {
    const Vector3 a = from.Normalized();
    const Vector3 b = to.Normalized();
    const float cosine = Dot(a, b);
    // For opposite directions the cross product and 1 + cosine both vanish, so a half turn about
    // some line across `a` is used. `side` is chosen well away from `a`, or their cross product
    // would vanish as well.
    if (cosine < -0.99999f) {
        const Vector3 side = std::abs(a.X) < 0.9f ? Vector3::Right : Vector3::Up;
        return AngleAxis(180.0f, Cross(a, side));
    }
    const Vector3 axis = Cross(a, b);
    // The parts have lengths sin and 1 + cos of the angle, in the same ratio as sin and cos of its
    // half. For 90 degrees that is 1 to 1, normalized to 0.707 each.
    return Quaternion{axis.X, axis.Y, axis.Z, 1.0f + cosine}.Normalized();
}

Vector3 Quaternion::EulerAngles() const {
    // Rounding can carry this slightly past 1, where asin gives NaN.
    const float sinPitch = std::clamp(2.0f * (W * X - Y * Z), -1.0f, 1.0f);
    const float pitch = std::asin(sinPitch);
    float yaw;
    float roll;
    if (std::abs(sinPitch) > 0.99999f) {
        // Straight up or down, yaw and roll turn about the same line: all of it reads as yaw.
        yaw = std::atan2(2.0f * (W * Y - X * Z), 1.0f - 2.0f * (Y * Y + Z * Z));
        roll = 0;
    } else {
        yaw = std::atan2(2.0f * (W * Y + X * Z), 1.0f - 2.0f * (X * X + Y * Y));
        roll = std::atan2(2.0f * (W * Z + X * Y), 1.0f - 2.0f * (X * X + Z * Z));
    }
    return {WrapDegrees(pitch * DegreesPerRadian), WrapDegrees(yaw * DegreesPerRadian),
            WrapDegrees(roll * DegreesPerRadian)};
}

Quaternion Quaternion::Normalized() const {
    const float length = std::sqrt(Dot(*this, *this));
    // Too short to tell a direction: no turn, instead of a division by almost zero.
    if (length < 1e-12f) return {};
    return {X / length, Y / length, Z / length, W / length};
}

Quaternion Slerp(Quaternion a, Quaternion b, float t) {
    float cosine = Dot(a, b);
    // q and -q are the same turn; flipping one of them makes the blend take the shorter way.
    if (cosine < 0) {
        b = {-b.X, -b.Y, -b.Z, -b.W};
        cosine = -cosine;
    }
    float shareA = 1.0f - t;
    float shareB = t;
    // For nearly equal rotations the sine comes close to 0, so the plain linear shares stay and
    // the final Normalized restores the length.
    if (cosine < 0.9995f) {
        const float angle = std::acos(cosine);
        const float sine = std::sin(angle);
        shareA = std::sin(shareA * angle) / sine;
        shareB = std::sin(shareB * angle) / sine;
    }
    return Quaternion{a.X * shareA + b.X * shareB, a.Y * shareA + b.Y * shareB,
                      a.Z * shareA + b.Z * shareB, a.W * shareA + b.W * shareB}
        .Normalized();
}

float AngleBetween(Quaternion a, Quaternion b) {
    // The dot product is the cosine of half the angle. abs treats q and -q as equal, min keeps
    // rounding out of acos, and the result lies from 0 to 180.
    return 2.0f * std::acos(std::min(1.0f, std::abs(Dot(a, b)))) * DegreesPerRadian;
}

}  // namespace Engine
