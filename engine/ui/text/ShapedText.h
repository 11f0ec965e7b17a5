#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/ui/text/Fonts.h"
#include "engine/ui/text/ReadingDirection.h"
#include "engine/ui/text/RichText.h"

namespace Engine {

/// Characters of one font, size and direction that stay together on a line: a word, a part of one,
/// the spaces after it, or an icon.
struct TextPiece {
    enum class LineBreak : std::uint8_t { Never, Allowed, Always };

    std::uint32_t Begin = 0;  // characters
    std::uint32_t End = 0;
    std::uint32_t FirstGlyph = 0;
    std::uint32_t GlyphEnd = 0;
    Engine::Font* Font = nullptr;  // none for icons, and for characters that no font has
    std::uint32_t Span = 0;
    ReadingLevel Level;
    bool IsSpace = false;
    LineBreak BreakAfter = LineBreak::Never;
    float Size = 0;   // units
    float Width = 0;  // units

    bool IsRightToLeft() const { return Level.Own % 2 == 1; }
};

/// A text as glyphs, not yet laid out in lines.
struct ShapedText {
    std::u32string Characters;
    std::vector<TextSpan> Spans;
    std::vector<TextPiece> Pieces;
    std::vector<ShapedGlyph> Glyphs;  // Character counts from the start of the text here
    TextPiece Ellipsis;               // in the label's own font and size
    float Size = 0;                   // the label's
    /// Of the label's font, as shares of the size. Other scripts keep to it, so that labels in a
    /// row share one base line.
    float Ascender = 0.93f;
    float Descender = 0.24f;

    static ShapedText Of(RichText text, Fonts& fonts, Font* font, float size);
    const TextSpan& SpanOf(std::uint32_t character) const;
    /// Of a piece, the first that is read having index 0.
    const ShapedGlyph& GlyphRead(const TextPiece& piece, std::uint32_t index) const {
        return Glyphs[piece.IsRightToLeft() ? piece.GlyphEnd - 1 - index
                                            : piece.FirstGlyph + index];
    }
};

}  // namespace Engine
