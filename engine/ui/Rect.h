#pragma once

#include <algorithm>

#include "engine/base/Vector2.h"

namespace Engine {

/// An upright rectangle, y up.
struct Rect {
    Vector2 Min;
    Vector2 Max;

    constexpr Vector2 Size() const { return Max - Min; }
    constexpr Vector2 Center() const { return (Min + Max) * 0.5f; }
    /// A point by its shares of width and height, from the bottom left.
    constexpr Vector2 At(Vector2 share) const { return Min + Size() * share; }
    constexpr bool Contains(Vector2 p) const {
        return p.X >= Min.X && p.X <= Max.X && p.Y >= Min.Y && p.Y <= Max.Y;
    }
    constexpr Rect Grown(float by) const { return {Min - Vector2{by, by}, Max + Vector2{by, by}}; }
    friend constexpr bool operator==(const Rect& a, const Rect& b) = default;
};

}  // namespace Engine
