/*
 * Cuts a rich text into pieces that stay whole on a line and turns them into glyphs. One pass
 * makes a candidate piece of each character, from the current span, a font that can draw it and
 * its reading level. The candidate either joins the open piece or ends it; an ended piece is
 * shaped and its glyphs are appended. Pieces and their glyph ranges thus follow the order of the
 * text, and the glyphs of the ellipsis come after them all.
 */
#include "engine/ui/text/ShapedText.h"

#include <hb.h>

#include <algorithm>
#include <utility>

#include "engine/ui/text/LineBreaks.h"

namespace Engine {
namespace {

constexpr float MissingAdvance = 0.6f;  // of the box for a character that no font has

/// Accents, joiners and direction marks: they belong to the letter before them.
bool IsPartOfLetter(char32_t c) {
    // Of the characters below U+0300 just the soft hyphen counts, which spares common letters the
    // lookup.
    if (c < 0x300) return c == 0xAD;
    const auto category = hb_unicode_general_category(hb_unicode_funcs_get_default(), c);
    return category == HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK ||
           category == HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK ||
           category == HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK ||
           category == HB_UNICODE_GENERAL_CATEGORY_FORMAT;
}

class Shaper {
public:
    Shaper(ShapedText& text, Fonts& fonts, Font* font, float size)
        : _text(text), _fonts(fonts), _labelFont(font), _labelSize(size) {}

    void Run() {
        _levels = FindReadingLevels(_text.Characters);
        const auto count = static_cast<std::uint32_t>(_text.Characters.size());
        _text.Glyphs.reserve(count + 1);
        for (std::uint32_t at = 0; at < count; ++at) {
            // Sets the span, font and size that PieceAt reads, so it has to come first.
            EnterSpan(at);
            const TextPiece next = PieceAt(at);
            if (at > 0 && Continues(next)) continue;
            if (at > 0) Finish(at);
            _piece = next;
        }
        if (count > 0) Finish(count);

        const char32_t ellipsis[] = U"…";
        _text.Ellipsis = {.Font = _fonts.FontFor(_labelFont, ellipsis[0]), .Size = _labelSize};
        AddGlyphs(_text.Ellipsis, {ellipsis, 1});
    }

private:
    using LineBreak = TextPiece::LineBreak;

    // Moves on by at most one span, which suffices because no two spans begin at the same
    // character. The first character sets up the font and size of span 0.
    void EnterSpan(std::uint32_t at) {
        const bool isNext = _span + 1 < _text.Spans.size() && _text.Spans[_span + 1].Begin == at;
        if (at > 0 && !isNext) return;
        if (isNext) ++_span;
        const TextSpan& span = _text.Spans[_span];
        _font = span.Font.empty() ? _labelFont : _fonts.Find(span.Font);
        if (span.IsBold && _font && _font->Bold) _font = _font->Bold;
        _size = span.FixedSize > 0 ? span.FixedSize : span.SizeShare * _labelSize;
    }

    TextPiece PieceAt(std::uint32_t at) const {
        const char32_t character = _text.Characters[at];
        return {.Begin = at,
                .Font = FontOf(character),
                .Span = _span,
                .Level = _levels.empty() ? ReadingLevel{} : _levels[at],
                .IsSpace = character == U'\n' || IsBreakingSpace(character),
                .Size = _size};
    }

    Font* FontOf(char32_t character) const {
        // Without a font, AddGlyphs looks for an icon instead.
        if (_text.Spans[_span].Icon) return nullptr;
        // Spaces keep the span's font even if it lacks them, so they do not send the text to a
        // fallback.
        if (character == U'\n' || IsBreakingSpace(character)) return _font;
        if (_font && _font->GlyphOf(character) != 0) return _font;
        // A mark that the wanted font lacks stays in the font of the open piece, so that an accent
        // is shaped together with its letter even when that came from a fallback.
        if (IsPartOfLetter(character)) return _piece.Font ? _piece.Font : _font;
        return _fonts.FontFor(_font, character);
    }

    // Joining requires that no line may break here, so breaks fall between pieces. Line feeds and
    // icons stay alone; two icons in a row would otherwise look alike, both having no font.
    bool Continues(const TextPiece& next) const {
        return next.Font == _piece.Font && next.Size == _piece.Size &&
               next.Level.Own == _piece.Level.Own && next.IsSpace == _piece.IsSpace &&
               !IsAlone(next) && !IsAlone(_piece) && BreakBefore(next.Begin) == LineBreak::Never;
    }

    bool IsAlone(const TextPiece& piece) const {
        return _text.Characters[piece.Begin] == U'\n' || _text.Spans[piece.Span].Icon;
    }

    LineBreak BreakBefore(std::uint32_t at) const {
        // Comes before the test for the end, so that a line feed as the last character still
        // forces a break after it.
        if (_text.Characters[at - 1] == U'\n') return LineBreak::Always;
        // MayBreakBefore reads the character at this index, and at the end there is none.
        if (at == _text.Characters.size()) return LineBreak::Never;
        return MayBreakBefore(_text.Characters, at) ? LineBreak::Allowed : LineBreak::Never;
    }

    void Finish(std::uint32_t end) {
        _piece.End = end;
        _piece.BreakAfter = BreakBefore(end);
        const std::u32string_view all = _text.Characters;
        AddGlyphs(_piece, all.substr(_piece.Begin, end - _piece.Begin));
        _text.Pieces.push_back(_piece);
    }

    void AddGlyphs(TextPiece& piece, std::u32string_view characters) {
        auto& glyphs = _text.Glyphs;
        piece.FirstGlyph = static_cast<std::uint32_t>(glyphs.size());
        // With a font, a line feed gets no glyphs and its piece a width of 0.
        if (piece.Font && characters != U"\n") {
            const ShapedWord& word = piece.Font->Shape(characters, piece.IsRightToLeft());
            glyphs.insert(glyphs.end(), word.begin(), word.end());
        } else if (!piece.Font) {
            const auto& icon = _text.Spans[piece.Span].Icon;
            // An index that the sheet does not have gets the width of the box for missing
            // characters.
            const bool isKnown = icon && _fonts.Icons().Has(icon->Index);
            const float advance = isKnown ? _fonts.Icons().AdvanceOf(icon->Index) : MissingAdvance;
            for (std::uint32_t i = 0; i < characters.size(); ++i)
                glyphs.push_back({.Character = i, .Advance = advance});
        }
        piece.GlyphEnd = static_cast<std::uint32_t>(glyphs.size());

        for (std::uint32_t i = piece.FirstGlyph; i < piece.GlyphEnd; ++i) {
            // Shape counts from the start of the piece: character 2 of a piece that begins at 5
            // becomes 7. The ellipsis begins at 0 and keeps its numbers.
            glyphs[i].Character += piece.Begin;
            piece.Width += glyphs[i].Advance * piece.Size;
        }
    }

    ShapedText& _text;
    Fonts& _fonts;
    Font* const _labelFont;
    const float _labelSize;

    std::vector<ReadingLevel> _levels;  // none when all runs from left to right
    std::uint32_t _span = 0;
    Font* _font = nullptr;
    float _size = 0;
    TextPiece _piece;
};

}  // namespace

ShapedText ShapedText::Of(RichText text, Fonts& fonts, Font* font, float size) {
    ShapedText shaped;
    // Characters and spans must be in place before the Shaper runs, since it reads them from here
    // through its reference.
    shaped.Characters = std::move(text.Characters);
    shaped.Spans = std::move(text.Spans);
    shaped.Size = size;
    if (font) shaped.Ascender = font->Ascender();
    if (font) shaped.Descender = font->Descender();
    Shaper(shaped, fonts, font, size).Run();
    return shaped;
}

const TextSpan& ShapedText::SpanOf(std::uint32_t character) const {
    // Finds the first span that begins after the character; the one before it holds the character.
    // With spans at 0, 4 and 9, character 6 belongs to the one at 4. As the first begins at 0,
    // there is one to step back to.
    const auto next = std::ranges::upper_bound(Spans, character, {}, &TextSpan::Begin);
    return *std::prev(next);
}

}  // namespace Engine
