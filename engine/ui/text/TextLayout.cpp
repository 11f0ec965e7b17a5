/*
 * Takes a text from string to quads in stages: shaped into glyphs, placed in lines, drawn. Setters
 * do no such work but lower the stage to what still holds, and the getters call Reach, which runs
 * the stages that are missing. Lines are laid out in units of the style's full size; the scale and
 * the top left corner found while placing turn them into box coordinates, with y up. A change of
 * the fonts' revision discards all stages.
 */
#include "engine/ui/text/TextLayout.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Engine {
namespace {

// 9 / 90 = 0.1. Dividing a share of the text's size by it gives a share of the field's reach: an
// outline of 0.02 becomes a weight of 0.2.
constexpr float FieldReach =
    static_cast<float>(GlyphAtlas::Padding) / GlyphAtlas::SamplingSize;  // share of the size

// Compares what Shape reads from the style. A setting that Shape comes to depend on must be added
// here, or old glyphs are kept.
bool IsShapedAlike(const TextStyle& a, const TextStyle& b) {
    return a.Font == b.Font && a.Size == b.Size && a.IsBold == b.IsBold && a.HasTags == b.HasTags;
}

// The same for Place. What neither function compares, such as colours, costs just a new drawing.
bool IsPlacedAlike(const TextStyle& a, const TextStyle& b) {
    return a.SmallestSize == b.SmallestSize && a.IsWrapped == b.IsWrapped &&
           a.Horizontal == b.Horizontal && a.Vertical == b.Vertical && a.Overflow == b.Overflow &&
           a.LineHeight == b.LineHeight;
}

// The part of the spare height that goes below the text.
float ShareBelow(VerticalAlignment alignment) {
    switch (alignment) {
        case VerticalAlignment::Top:
            return 1;
        case VerticalAlignment::Middle:
            return 0.5f;
        case VerticalAlignment::Bottom:
            return 0;
    }
    return 0;
}

/// From the side of a piece where reading begins to a character in it, or to its end.
float AdvanceTo(const ShapedText& text, const TextPiece& piece, std::uint32_t character) {
    const std::uint32_t count = piece.GlyphEnd - piece.FirstGlyph;
    float advance = 0;
    // Goes in reading order, so that character numbers rise in right-to-left pieces too and the
    // loop can stop at the first one past the wanted character.
    for (std::uint32_t i = 0; i < count; ++i) {
        const ShapedGlyph& glyph = text.GlyphRead(piece, i);
        if (glyph.Character >= character) break;
        // One glyph may stand for several characters: they share its width.
        const std::uint32_t end =
            i + 1 < count ? text.GlyphRead(piece, i + 1).Character : piece.End;
        // A glyph for characters 10 to 12 ends at 13, so a caret at 11 gets a third of its width.
        // Several glyphs of one character have an end equal to their own number; they take the
        // first branch, which keeps the divisor above 0.
        const float share = end <= character ? 1.0f
                                             : static_cast<float>(character - glyph.Character) /
                                                   static_cast<float>(end - glyph.Character);
        advance += glyph.Advance * piece.Size * share;
    }
    return advance;
}

float CaretX(const ShapedText& text, const PlacedPiece& piece, std::uint32_t character) {
    const float advance = AdvanceTo(text, piece, character);
    // From right to left, reading begins at the piece's right side, so the advance is taken off
    // its width.
    return piece.X + (piece.IsRightToLeft() ? piece.Width - advance : advance);
}

}  // namespace

void TextLayout::SetText(std::string_view text) {
    if (text == _text) return;
    _text = text;
    _stage = Stage::Nothing;
}

void TextLayout::SetStyle(const TextStyle& style) {
    if (style == _style) return;
    Stage kept = Stage::Placed;
    if (!IsPlacedAlike(style, _style)) kept = Stage::Shaped;
    // Tested last because it outweighs the other: new glyphs need new lines as well.
    if (!IsShapedAlike(style, _style)) kept = Stage::Nothing;
    // The smaller of the two, since a setter must not mark work as done that was still due.
    _stage = std::min(_stage, kept);
    _style = style;
}

void TextLayout::SetBox(Vector2 size) {
    if (size == _box) return;
    _box = size;
    // Glyphs do not depend on the box; lines and scale do.
    _stage = std::min(_stage, Stage::Shaped);
}

void TextLayout::SetVisibleCharacters(int count) {
    if (count == _visibleCharacters) return;
    _visibleCharacters = count;
    // Hidden characters keep their room, so lines do not shift while a text is revealed bit by
    // bit.
    _stage = std::min(_stage, Stage::Placed);
}

Vector2 TextLayout::PreferredSize(float width) {
    Reach(Stage::Shaped);
    if (_shaped.Characters.empty()) return {};
    // Breaks lines of its own at full size, so the placed lines stay untouched and shrinking to
    // fit is not considered.
    return TextLines::Break(_shaped, _style.IsWrapped ? width : TextLines::Unlimited,
                            _style.LineHeight)
        .Size;
}

int TextLayout::CharacterCount() {
    Reach(Stage::Shaped);
    return static_cast<int>(_shaped.Characters.size());
}

int TextLayout::LineCount() {
    Reach(Stage::Placed);
    return static_cast<int>(_lines.Lines.size());
}

float TextLayout::FontSize() {
    Reach(Stage::Placed);
    return _style.Size * _scale;
}

const std::vector<TextQuad>& TextLayout::Quads() {
    Reach(Stage::Drawn);
    return _quads;
}

TextCaret TextLayout::CaretAt(int character) {
    Reach(Stage::Placed);
    const auto wanted = static_cast<std::uint32_t>(std::max(character, 0));
    const auto isBefore = [&](const TextLine& line) { return line.Begin <= wanted; };
    // The last line that begins at or before the character. There must be a line that begins at 0,
    // or this would step in front of the first.
    const TextLine& line = *std::prev(std::ranges::find_if_not(_lines.Lines, isBefore));
    float x = line.X;
    for (std::uint32_t i = line.FirstPiece; i < line.PieceEnd; ++i) {
        const PlacedPiece& piece = _lines.Pieces[i];
        // Later matches replace earlier ones, and a character beyond the piece counts as the
        // piece's end. An index past the text so leads to the end of a piece.
        if (piece.Begin <= wanted) x = CaretX(_shaped, piece, std::min(wanted, piece.End));
    }
    const float bottom = line.BaseLine - _shaped.Descender * line.Size;
    const float height = (_shaped.Ascender + _shaped.Descender) * line.Size;
    return {_topLeft + Vector2{x, bottom} * _scale, height * _scale};
}

int TextLayout::CharacterAt(Vector2 point) {
    Reach(Stage::Placed);
    // Undoes the shift and the scale, since lines are kept in unscaled units.
    const Vector2 wanted = (point - _topLeft) / _scale;
    const auto isAbove = [&](const TextLine& line) {
        return wanted.Y < line.BaseLine - _shaped.Descender * line.Size;
    };
    // Takes the first line whose lower edge is not above the point. Points over the text thus get
    // the first line, and points below it the last.
    auto line = std::ranges::find_if_not(_lines.Lines, isAbove);
    if (line == _lines.Lines.end()) --line;

    const bool isLast = &*line == &_lines.Lines.back();
    // Stays the answer when the line has no pieces.
    std::uint32_t nearest = static_cast<std::uint32_t>(_shaped.Characters.size());
    float distance = TextLines::Unlimited;
    for (std::uint32_t i = line->FirstPiece; i < line->PieceEnd; ++i) {
        const PlacedPiece& piece = _lines.Pieces[i];
        // The end of the text is a place for the caret as well, but on the last line alone:
        // elsewhere the loop stops before the piece's end.
        const bool hasEnd = isLast && i + 1 == line->PieceEnd;
        for (std::uint32_t at = piece.Begin; at < piece.End + (hasEnd ? 1 : 0); ++at) {
            const float away = std::abs(CaretX(_shaped, piece, at) - wanted.X);
            if (away >= distance) continue;
            distance = away;
            nearest = at;
        }
    }
    return static_cast<int>(nearest);
}

void TextLayout::Reach(Stage stage) {
    // Comes first, because new or changed fonts make even the shaped glyphs outdated.
    if (_fontsRevision != _fonts.Revision()) _stage = Stage::Nothing;
    // Each step uses what the one before has stored. The stage is raised after all of them, so
    // from Nothing to Drawn all three run, while a request for a lower stage than the current one
    // runs none.
    if (_stage < Stage::Shaped && stage >= Stage::Shaped) Shape();
    if (_stage < Stage::Placed && stage >= Stage::Placed) Place();
    if (_stage < Stage::Drawn && stage >= Stage::Drawn) Draw();
    _stage = std::max(_stage, stage);
}

void TextLayout::Shape() {
    // Without this, Reach would start from nothing on each call.
    _fontsRevision = _fonts.Revision();
    Font* font = _fonts.Find(_style.Font);
    if (_style.IsBold && font && font->Bold) font = font->Bold;
    // Kept for DrawPiece, which marks the glyphs that come from the label's own font.
    _font = font;
    _shaped = ShapedText::Of(_style.HasTags ? RichText::Parse(_text) : RichText::Plain(_text),
                             _fonts, font, _style.Size);
}

void TextLayout::Place() {
    _scale = ScaleThatFits();
    // The box grows instead of the glyphs shrinking: at scale 0.5 a box 200 wide offers 400 units.
    // The text is therefore shaped once for all scales.
    const Vector2 room = _box / _scale;
    _lines = Break(room);
    if (_style.Overflow == TextOverflow::Ellipsis && !Fits(_lines, room))
        _lines.Shorten(_shaped, room);
    // Aligned last, when it is settled whether the lines are shortened.
    _lines.Place(room.X, _style.Horizontal);

    const float height = _lines.Size.Y * _scale;
    // Negative when the text is too high. With a box of 40, a text of 60 and middle alignment, the
    // slack is -20 and the top lies at 50, so 10 stick out above and 10 below.
    const float slack = _box.Y == TextLines::Unlimited ? 0 : _box.Y - height;
    _topLeft = {0, height + slack * ShareBelow(_style.Vertical)};
}

TextLines TextLayout::Break(Vector2 room) const {
    const float width = _style.IsWrapped ? room.X : TextLines::Unlimited;
    return TextLines::Break(_shaped, width, _style.LineHeight);
}

bool TextLayout::Fits(const TextLines& lines, Vector2 room) const {
    // Absorbs rounding from dividing the box by the scale, so that a text exactly as large as its
    // box still fits.
    constexpr float Tolerance = 0.01f;
    return !lines.HasBrokenWord && lines.Size.X <= room.X + Tolerance &&
           lines.Size.Y <= room.Y + Tolerance;
}

// Seven halvings between the smallest and the full size, each breaking the lines anew. From size
// 40 down to 20 the range of 0.5 shrinks to about 0.004, or 0.16 units. The lower bound starts
// untested: if nothing fits, the result is the smallest size and the text still overflows.
float TextLayout::ScaleThatFits() const {
    const auto fits = [&](float scale) { return Fits(Break(_box / scale), _box / scale); };
    if (_style.SmallestSize <= 0 || _style.SmallestSize >= _style.Size || fits(1)) return 1;
    float smaller = _style.SmallestSize / _style.Size;
    float larger = 1;
    for (int i = 0; i < 7; ++i) {
        const float middle = (smaller + larger) / 2;
        (fits(middle) ? smaller : larger) = middle;
    }
    return smaller;
}

void TextLayout::Draw() {
    _quads.clear();
    for (const TextLine& line : _lines.Lines) {
        for (std::uint32_t i = line.FirstPiece; i < line.PieceEnd; ++i) {
            const PlacedPiece& piece = _lines.Pieces[i];
            DrawPiece(piece, _topLeft + Vector2{piece.X, line.BaseLine} * _scale);
        }
    }
    // Glyphs may come from several pages; page by page they are drawn in the fewest steps.
    if (!std::ranges::is_sorted(_quads, {}, &TextQuad::Page))
        std::ranges::sort(_quads, {}, &TextQuad::Page);

    const bool hasShadow = _style.ShadowColor.A > 0;
    const bool hasOutline = _style.OutlineWidth > 0;
    if (!hasShadow && !hasOutline) return;
    // Quads are painted in order, so the list is emptied and refilled from the back: shadow,
    // outline, then the letters.
    const std::vector<TextQuad> front = std::exchange(_quads, {});
    const float outline = _style.OutlineWidth / FieldReach;
    if (hasShadow) {
        // A shadow fades from the letter's edge outwards.
        const float softness = _style.ShadowSoftness / FieldReach;
        // The offset is a share of the size and follows the scale. The outline's weight is
        // included, so that the shadow belongs to the outlined letter.
        AddBehind(front, {.Offset = _style.ShadowOffset * (_style.Size * _scale),
                          .Color = _style.ShadowColor,
                          .Weight = outline + softness / 2,
                          .Softness = softness});
    }
    if (hasOutline) AddBehind(front, {.Color = _style.OutlineColor, .Weight = outline});
    _quads.insert(_quads.end(), front.begin(), front.end());
}

void TextLayout::AddBehind(const std::vector<TextQuad>& front, const Backdrop& backdrop) {
    for (TextQuad quad : front) {
        // Icons come from a plain texture without a distance field, so weight and softness have
        // nothing to work on.
        if (quad.Page == TextQuad::IconPage) continue;
        quad.Min += backdrop.Offset;
        quad.Max += backdrop.Offset;
        // Alphas multiply: a shadow of 0.6 behind letters of 0.5 gets 0.3, so it fades along with
        // its text. A colour from a tag is replaced.
        quad.Color = backdrop.Color.WithAlpha(backdrop.Color.A * quad.Color.A);
        // Added to the font's own weight, which the quad already carries.
        quad.Weight += backdrop.Weight;
        quad.Softness = backdrop.Softness;
        _quads.push_back(quad);
    }
}

void TextLayout::DrawPiece(const PlacedPiece& piece, Vector2 at) {
    const float size = piece.Size * _scale;
    for (std::uint32_t i = piece.FirstGlyph; i < piece.GlyphEnd; ++i) {
        const ShapedGlyph& glyph = _shaped.Glyphs[i];
        const Vector2 place = at + glyph.Offset * size;
        // Moves on before the tests below, so that hidden glyphs and spaces still take up their
        // width.
        at.X += glyph.Advance * size;
        // A glyph numbered below its piece, as can happen with the ellipsis, whose glyphs count
        // from 0, is hidden and coloured as the piece's first character.
        const std::uint32_t character = std::max(glyph.Character, piece.Begin);
        const bool isHidden = static_cast<int>(character) >= _visibleCharacters;
        if (isHidden || piece.IsSpace) continue;

        const TextSpan& span = _shaped.SpanOf(character);
        Color color = _style.Color;
        // The tag's colour keeps the label's transparency: 0.5 in the tag and 0.5 in the label
        // give 0.25.
        if (span.Color) color = span.Color->WithAlpha(span.Color->A * color.A);
        // An icon that the sheet lacks goes on to the atlas, where a piece without a font gets the
        // box.
        if (span.Icon && _fonts.Icons().Has(span.Icon->Index)) {
            DrawIcon(*span.Icon, place, size, color);
            continue;
        }
        const AtlasGlyph& picture = _fonts.Atlas.Find(piece.Font, glyph.Index);
        if (picture.Page < 0) continue;
        _quads.push_back({.Min = place + picture.Min * size,
                          .Max = place + picture.Max * size,
                          .TexMin = picture.TexMin,
                          .TexMax = picture.TexMax,
                          .Page = picture.Page,
                          .IsOwnFont = piece.Font == _font || (_font && piece.Font == _font->Bold),
                          .Color = color,
                          .Weight = piece.Font ? piece.Font->Weight : 0});
    }
}

void TextLayout::DrawIcon(const InlineIcon& icon, Vector2 at, float size, Color textColor) {
    constexpr float CapitalMiddle = 0.355f;  // share of the size, above the base line
    const IconSheet::Icon& picture = _fonts.Icons().Icons[icon.Index];
    const float height = IconSheet::Height * size;
    // Centres the icon on the middle of the capitals. At size 100 it is 110 high and reaches from
    // 19.5 below the base line to 90.5 above it, 6 in from the left.
    const Vector2 min = at + Vector2{IconSheet::Margin * size, CapitalMiddle * size - height / 2};
    // Without a tint the icon takes just the text's alpha, so it fades with the text but keeps its
    // colours.
    const Color own = icon.IsTinted ? textColor : Color{}.WithAlpha(textColor.A);
    _quads.push_back({.Min = min,
                      .Max = min + Vector2{height * picture.Aspect, height},
                      .TexMin = picture.TexMin,
                      .TexMax = picture.TexMax,
                      .Page = TextQuad::IconPage,
                      .Color = icon.Tint * own});
}

}  // namespace Engine
