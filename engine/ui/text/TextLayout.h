#pragma once

#include <cstdint>
#include <limits>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Vector2.h"
#include "engine/ui/text/Fonts.h"
#include "engine/ui/text/ShapedText.h"
#include "engine/ui/text/TextLines.h"
#include "engine/ui/text/TextStyle.h"

namespace Engine {

/// A glyph or an icon, ready to be drawn: an upright rectangle in the text's box, y up.
struct TextQuad {
    static constexpr int IconPage = -1;

    Vector2 Min;
    Vector2 Max;
    Vector2 TexMin;  // 0 to 1, from the top left; shown at the rectangle's top left
    Vector2 TexMax;
    int Page = 0;            // of the glyph atlas, or IconPage for the icon sheet
    bool IsOwnFont = false;  // neither an icon nor from another font than the text's
    Engine::Color Color;
    // Both in shares of the distance field's reach.
    float Weight = 0;    // above 0 bolder
    float Softness = 0;  // 0 is sharp
};

/// A place between two characters, for the cursor of an input field.
struct TextCaret {
    Vector2 Bottom;
    float Height = 0;
};

/// A label's text in its box: set what it shows, ask for sizes, glyphs and carets. A change
/// costs nothing until then, and then only the steps that depend on it.
///
/// All positions count from the bottom left of the box. Characters are Unicode characters without
/// tags; an icon is one.
class TextLayout {
public:
    explicit TextLayout(Fonts& fonts) : _fonts(fonts) {}

    void SetText(std::string_view text);
    void SetStyle(const TextStyle& style);
    /// Without a box, the text is its own box and never wraps.
    void SetBox(Vector2 size);
    /// Characters from this one on keep their place but are not shown.
    void SetVisibleCharacters(int count);

    const std::string& Text() const { return _text; }
    const TextStyle& Style() const { return _style; }

    /// The room that the text takes at its full size, if a line may be as long as `width`.
    Vector2 PreferredSize(float width = TextLines::Unlimited);
    int CharacterCount();
    int LineCount();
    /// The style's size, or a smaller one if the text had to shrink.
    float FontSize();

    /// Shadows first, then outlines, then the text. Glyphs that are new are drawn into the atlas.
    const std::vector<TextQuad>& Quads();

    /// Before the character, or behind the last one.
    TextCaret CaretAt(int character);
    /// The character before which the caret that is nearest to `point` stands.
    int CharacterAt(Vector2 point);

private:
    enum class Stage { Nothing, Shaped, Placed, Drawn };
    /// The glyphs once more, as a shadow or an outline.
    struct Backdrop {
        Vector2 Offset;
        Engine::Color Color;
        float Weight = 0;
        float Softness = 0;
    };

    void Reach(Stage stage);
    void Shape();
    void Place();
    bool Fits(const TextLines& lines, Vector2 room) const;
    float ScaleThatFits() const;
    TextLines Break(Vector2 room) const;
    void Draw();
    void DrawPiece(const PlacedPiece& piece, Vector2 at);
    void DrawIcon(const InlineIcon& icon, Vector2 at, float size, Color textColor);
    void AddBehind(const std::vector<TextQuad>& front, const Backdrop& backdrop);

    Fonts& _fonts;
    std::string _text;
    TextStyle _style;
    Vector2 _box{TextLines::Unlimited, TextLines::Unlimited};
    int _visibleCharacters = std::numeric_limits<int>::max();

    Stage _stage = Stage::Nothing;
    int _fontsRevision = 0;
    Font* _font = nullptr;  // the style's
    ShapedText _shaped;
    TextLines _lines;
    float _scale = 1;  // below 1 when the text had to shrink
    Vector2 _topLeft;  // of the first line, in the box
    std::vector<TextQuad> _quads;
};

}  // namespace Engine
