/*
 * A pair of floats with arithmetic by component, passed by value. The compound operators build a
 * whole new vector before they assign it, and Lerp is made from the plain operators.
 */
#pragma once

#include <cmath>

namespace Engine {

struct Vector2 {
    float X = 0;
    float Y = 0;

    constexpr Vector2() = default;
    constexpr Vector2(float x, float y) : X(x), Y(y) {}

    // Not constexpr like the rest, because it needs std::sqrt.
    float Length() const { return std::sqrt(X * X + Y * Y); }

    constexpr Vector2& operator+=(Vector2 o) { return *this = {X + o.X, Y + o.Y}; }
    constexpr Vector2& operator-=(Vector2 o) { return *this = {X - o.X, Y - o.Y}; }
    constexpr Vector2& operator*=(float s) { return *this = {X * s, Y * s}; }
    friend constexpr Vector2 operator+(Vector2 a, Vector2 b) { return {a.X + b.X, a.Y + b.Y}; }
    friend constexpr Vector2 operator-(Vector2 a, Vector2 b) { return {a.X - b.X, a.Y - b.Y}; }
    friend constexpr Vector2 operator-(Vector2 a) { return {-a.X, -a.Y}; }
    friend constexpr Vector2 operator*(Vector2 a, float s) { return {a.X * s, a.Y * s}; }
    friend constexpr Vector2 operator*(float s, Vector2 a) { return a * s; }
    // Scales each axis by its own factor; for the sum of these products there is Dot.
    friend constexpr Vector2 operator*(Vector2 a, Vector2 b) { return {a.X * b.X, a.Y * b.Y}; }
    friend constexpr Vector2 operator/(Vector2 a, float s) { return {a.X / s, a.Y / s}; }
    // Compares exactly, without tolerance: results that differ by rounding are unequal, and a NaN
    // part equals nothing.
    friend constexpr bool operator==(Vector2 a, Vector2 b) = default;
};

constexpr float Dot(Vector2 a, Vector2 b) {
    return a.X * b.X + a.Y * b.Y;
}
// `t` is not limited to 0 to 1: from (0, 0) to (10, 20), 1.5 gives (15, 30).
constexpr Vector2 Lerp(Vector2 a, Vector2 b, float t) {
    return a + (b - a) * t;
}

}  // namespace Engine
