#pragma once

#include "engine/ui/RectTransform.h"

namespace Engine {

enum class Axis { X, Y };

constexpr float Along(Vector2 v, Axis axis) {
    return axis == Axis::X ? v.X : v.Y;
}
constexpr Vector2 With(Vector2 v, Axis axis, float value) {
    return axis == Axis::X ? Vector2{value, v.Y} : Vector2{v.X, value};
}

/// Something on an object that knows how large it would like to be: a text, a picture, a group.
class IContentSize {
public:
    virtual ~IContentSize() = default;
    /// Widths are asked for first; a height may depend on the width that came of it.
    virtual float ContentSize(Axis axis) = 0;
};

/// Places what groups and fitting sizes decide. It runs before a frame is drawn, for the rectangles
/// that were marked and those that saw a change; whoever needs the result earlier rebuilds.
class Layout {
public:
    /// To be laid out before this frame is drawn, with the groups around it.
    static void Mark(RectTransform& rect);
    /// Now, with all below it.
    static void Rebuild(RectTransform& rect);
    /// Everything that is marked, now.
    static void RebuildMarked();

    /// The size that a rectangle would like to have: its content's, else the one that it has.
    static float WantedSize(RectTransform& rect, Axis axis);

private:
    friend class RectTransform;

    static void SizeChanged(RectTransform& rect);
    static RectTransform& RootOf(RectTransform& rect);
    static void Arrange(RectTransform& rect, Axis axis);
};

}  // namespace Engine
