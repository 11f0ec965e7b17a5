/*
 * Three floats with arithmetic by component, passed by value, along with the products, blending
 * and distance built on it. Lengths all come from SquaredLength, and only what needs a root has to
 * run outside constant expressions.
 */
#pragma once

#include <cmath>

namespace Engine {

/// x right, y up, z forward; metres where it means a place.
struct Vector3 {
    float X = 0;
    float Y = 0;
    float Z = 0;

    constexpr Vector3() = default;
    constexpr Vector3(float x, float y, float z) : X(x), Y(y), Z(z) {}

    // Only declared here, since the type is still incomplete inside its own body; the values
    // follow below the struct.
    static const Vector3 Zero, One, Right, Up, Forward;

    // Enough for comparing lengths, and it saves the root.
    constexpr float SquaredLength() const { return X * X + Y * Y + Z * Z; }
    float Length() const { return std::sqrt(SquaredLength()); }

    /// Zero when this is too short to have a direction.
    Vector3 Normalized() const {
        const float length = Length();
        // (0, 3, 4) has length 5 and gives (0, 0.6, 0.8). A NaN length fails the comparison and
        // gives zero as well.
        return length > 1e-6f ? Vector3{X / length, Y / length, Z / length} : Vector3{};
    }

    constexpr Vector3& operator+=(Vector3 o) { return *this = {X + o.X, Y + o.Y, Z + o.Z}; }
    constexpr Vector3& operator-=(Vector3 o) { return *this = {X - o.X, Y - o.Y, Z - o.Z}; }
    constexpr Vector3& operator*=(float s) { return *this = {X * s, Y * s, Z * s}; }
    constexpr Vector3& operator/=(float s) { return *this = {X / s, Y / s, Z / s}; }
    friend constexpr Vector3 operator+(Vector3 a, Vector3 b) {
        return {a.X + b.X, a.Y + b.Y, a.Z + b.Z};
    }
    friend constexpr Vector3 operator-(Vector3 a, Vector3 b) {
        return {a.X - b.X, a.Y - b.Y, a.Z - b.Z};
    }
    friend constexpr Vector3 operator-(Vector3 a) { return {-a.X, -a.Y, -a.Z}; }
    friend constexpr Vector3 operator*(Vector3 a, float s) { return {a.X * s, a.Y * s, a.Z * s}; }
    friend constexpr Vector3 operator*(float s, Vector3 a) { return a * s; }
    // By component, so the result is again a vector; Dot and Cross are the geometric products.
    friend constexpr Vector3 operator*(Vector3 a, Vector3 b) {
        return {a.X * b.X, a.Y * b.Y, a.Z * b.Z};
    }
    friend constexpr Vector3 operator/(Vector3 a, float s) { return {a.X / s, a.Y / s, a.Z / s}; }
    // Exact, part by part: after arithmetic, compare a distance with a tolerance instead.
    friend constexpr bool operator==(Vector3 a, Vector3 b) = default;
};

// Being inline, these can be defined in a header that many sources include and still be one object
// each.
inline constexpr Vector3 Vector3::Zero{0, 0, 0};
inline constexpr Vector3 Vector3::One{1, 1, 1};
inline constexpr Vector3 Vector3::Right{1, 0, 0};
inline constexpr Vector3 Vector3::Up{0, 1, 0};
inline constexpr Vector3 Vector3::Forward{0, 0, 1};

constexpr float Dot(Vector3 a, Vector3 b) {
    return a.X * b.X + a.Y * b.Y + a.Z * b.Z;
}

/// Cross(Up, Forward) is Right.
constexpr Vector3 Cross(Vector3 a, Vector3 b) {
    // For Up and Forward, X is 1 * 1 - 0 * 0 = 1. Swapping the arguments flips the sign, and
    // parallel vectors give zero.
    return {a.Y * b.Z - a.Z * b.Y, a.Z * b.X - a.X * b.Z, a.X * b.Y - a.Y * b.X};
}

// `t` outside 0 to 1 goes past the ends. At 1 the result can miss `b` by a rounding error, as it
// is reached by way of the difference.
constexpr Vector3 Lerp(Vector3 a, Vector3 b, float t) {
    return a + (b - a) * t;
}
inline float Distance(Vector3 a, Vector3 b) {
    return (a - b).Length();
}

}  // namespace Engine
