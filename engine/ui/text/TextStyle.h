#pragma once

#include <boost/describe.hpp>

#include <string>

#include "engine/base/Color.h"
#include "engine/base/Vector2.h"

namespace Engine {

enum class HorizontalAlignment {
    Start,  // left, or right for a text that runs from right to left
    Left,
    Center,
    Right,
};
BOOST_DESCRIBE_ENUM(HorizontalAlignment, Start, Left, Center, Right)

enum class VerticalAlignment { Top, Middle, Bottom };
BOOST_DESCRIBE_ENUM(VerticalAlignment, Top, Middle, Bottom)

enum class TextOverflow {
    Show,      // beyond the box
    Ellipsis,  // cut, with "…" at the end
};
BOOST_DESCRIBE_ENUM(TextOverflow, Show, Ellipsis)

/// How a label looks. Lengths called shares are shares of the text's size.
struct TextStyle {
    std::string Font;  // empty: the default font
    float Size = 36;
    /// Above 0, a text that does not fit its box shrinks, down to this size.
    float SmallestSize = 0;
    Engine::Color Color;
    bool IsBold = false;
    bool HasTags = true;  // off for what other people typed
    bool IsWrapped = true;
    HorizontalAlignment Horizontal = HorizontalAlignment::Start;
    VerticalAlignment Vertical = VerticalAlignment::Middle;
    TextOverflow Overflow = TextOverflow::Show;
    float LineHeight = 1;  // of the font's own

    float OutlineWidth = 0;  // share, up to 0.1
    Engine::Color OutlineColor{0, 0, 0, 1};
    Engine::Color ShadowColor{0, 0, 0, 0};
    Vector2 ShadowOffset{0, -0.04f};  // shares
    float ShadowSoftness = 0.05f;     // share, up to 0.1

    friend bool operator==(const TextStyle&, const TextStyle&) = default;
};
BOOST_DESCRIBE_STRUCT(TextStyle, (),
                      (Font, Size, SmallestSize, Color, IsBold, HasTags, IsWrapped, Horizontal,
                       Vertical, Overflow, LineHeight, OutlineWidth, OutlineColor, ShadowColor,
                       ShadowOffset, ShadowSoftness))

}  // namespace Engine
