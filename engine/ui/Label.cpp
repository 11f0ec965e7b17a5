/*
 * Shows a text by way of a TextLayout that it keeps between frames. Layout brings that up to date
 * when asked, and drawing, measuring and counting all go through it. Look serves as the key: the
 * text and style are handed over again when the hash differs from the last one seen.
 */
#include "engine/ui/Label.h"

#include <limits>

#include "engine/scene/Register.h"
#include "engine/ui/DrawingKit.h"
#include "engine/ui/LookHash.h"

namespace Engine {

Label::Label() : _layout(DrawingKit::Fonts()) {
    // A finger reaches through the text to what lies behind it.
    TakesTouches = false;
}

std::size_t Label::Look() const {
    // Whatever Layout hands over must be listed here too, or a change of it would leave the old
    // layout standing.
    return LookHash::Of(Text, Font, Size, SmallestSize, IsBold, HasTags, IsWrapped, Horizontal,
                        Vertical, Overflow, LineHeight, OutlineWidth, OutlineColor, ShadowColor,
                        ShadowOffset, ShadowSoftness, Padding, VisibleCharacters, Color,
                        DrawingKit::Fonts().Revision());
}

TextLayout& Label::Layout() {
    const std::size_t look = Look();
    if (look != _seen) {
        _seen = look;
        _layout.SetText(Text);
        _layout.SetStyle({.Font = Font,
                          .Size = Size,
                          .SmallestSize = SmallestSize,
                          .Color = Color,
                          .IsBold = IsBold,
                          .HasTags = HasTags,
                          .IsWrapped = IsWrapped,
                          .Horizontal = Horizontal,
                          .Vertical = Vertical,
                          .Overflow = Overflow,
                          .LineHeight = LineHeight,
                          .OutlineWidth = OutlineWidth,
                          .OutlineColor = OutlineColor,
                          .ShadowColor = ShadowColor,
                          .ShadowOffset = ShadowOffset,
                          .ShadowSoftness = ShadowSoftness});
        // A negative number stands for all characters.
        const int all = std::numeric_limits<int>::max();
        _layout.SetVisibleCharacters(VisibleCharacters < 0 ? all : VisibleCharacters);
    }
    // Set on each call, because the rectangle can change without changing the look.
    _layout.SetBox(Rect().Size() - PaddingSize());
    return _layout;
}

float Label::ContentSize(Axis axis) {
    const Vector2 padding = PaddingSize();
    if (axis == Axis::X) return Layout().PreferredSize().X + padding.X;
    // The height depends on the present width, so the width has to be settled first. At 200 wide
    // with 10 of padding on both sides, the text is measured for 180.
    return Layout().PreferredSize(Rect().Size().X - padding.X).Y + padding.Y;
}

void Label::Draw(const Brush& brush) {
    if (Text.empty()) return;
    const Vector2 origin = Rect().Rect().Min + Padding.BottomLeft();
    // Moves the text's origin to the bottom left within the padding; being the right factor below,
    // it applies before ToCanvas.
    Matrix4 toBox;
    toBox.M[12] = origin.X;
    toBox.M[13] = origin.Y;
    DrawingKit::Texts().Add(brush.List, Layout(), brush.ToCanvas * toBox, brush.Opacity,
                            brush.Clip);
}

namespace {

REGISTER_COMPONENT(Label);

}  // namespace

}  // namespace Engine
