#pragma once

#include <cstdint>
#include <limits>
#include <vector>

#include "engine/base/Vector2.h"
#include "engine/ui/text/ShapedText.h"
#include "engine/ui/text/TextStyle.h"

namespace Engine {

struct PlacedPiece : TextPiece {
    float X = 0;  // of its left end
};

struct TextLine {
    std::uint32_t Begin = 0;       // character
    std::uint32_t FirstPiece = 0;  // in reading order
    std::uint32_t PieceEnd = 0;
    float X = 0;         // of the left end
    float Width = 0;     // without the spaces at the end
    float Size = 0;      // of its largest piece
    float BaseLine = 0;  // y, counted from the top of the text, so below 0
    bool IsRightToLeft = false;
};

/// A text in lines. All lengths are units; y runs up, and 0 is the top of the first line.
struct TextLines {
    static constexpr float Unlimited = std::numeric_limits<float>::infinity();

    std::vector<PlacedPiece> Pieces;
    std::vector<TextLine> Lines;  // at least one
    Vector2 Size;
    bool HasBrokenWord = false;  // a word was longer than a line

    static TextLines Break(const ShapedText& text, float width, float lineHeight);
    /// Cuts what does not fit, with "…" in its place.
    void Shorten(const ShapedText& text, Vector2 room);
    /// Sets the places of lines and pieces within `width`.
    void Place(float width, HorizontalAlignment alignment);
};

}  // namespace Engine
