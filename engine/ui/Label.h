#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Placing.h"
#include "engine/ui/text/TextLayout.h"

namespace Engine {

/// A text. What its fields mean in detail stands at TextStyle.
class Label final : public Graphic, public IContentSize {
public:
    Label();

    std::string Text;
    std::string Font;
    float Size = 36;
    /// Above 0, a text that does not fit its rectangle shrinks, down to this size.
    float SmallestSize = 0;
    bool IsBold = false;
    /// Off for what other people typed: tags then show as written.
    bool HasTags = true;
    bool IsWrapped = true;
    HorizontalAlignment Horizontal = HorizontalAlignment::Start;
    VerticalAlignment Vertical = VerticalAlignment::Middle;
    TextOverflow Overflow = TextOverflow::Show;
    float LineHeight = 1;
    float OutlineWidth = 0;
    Engine::Color OutlineColor{0, 0, 0, 1};
    Engine::Color ShadowColor{0, 0, 0, 0};
    Vector2 ShadowOffset{0, -0.04f};
    float ShadowSoftness = 0.05f;
    /// Between the rectangle and the text.
    Insets Padding;
    /// The first characters, tags not counted; -1 shows all.
    int VisibleCharacters = -1;

    void SetText(std::string text) { Text = std::move(text); }
    /// Tags do not count, an icon is one.
    int CharacterCount() { return Layout().CharacterCount(); }
    int LineCount() { return Layout().LineCount(); }
    float ContentSize(Axis axis) override;
    /// With the present values and size. Its positions count from the bottom left within the
    /// padding.
    TextLayout& Layout();

    bool HasContentSize() const override { return true; }
    void Draw(const Brush& brush) override;
    std::size_t Look() const override;

private:
    Vector2 PaddingSize() const { return Padding.BottomLeft() + Padding.TopRight(); }

    TextLayout _layout;
    std::size_t _seen = 0;

    BOOST_DESCRIBE_CLASS(Label, (Graphic),
                         (SetText, Text, Font, Size, SmallestSize, IsBold, HasTags, IsWrapped,
                          Horizontal, Vertical, Overflow, LineHeight, OutlineWidth, OutlineColor,
                          ShadowColor, ShadowOffset, ShadowSoftness, Padding, VisibleCharacters),
                         (), ())
};

}  // namespace Engine
