/*
 * Breaks a shaped text into lines, cuts what a box can't hold and finds the place of each piece.
 * Break gathers pieces in reading order and sets the base lines; Shorten may then drop lines and
 * put in "…". Place comes last, as it needs the final widths, and only there are pieces put in
 * visual order. Lines name their pieces by index, so both have to change together.
 */
#include "engine/ui/text/TextLines.h"

#include <algorithm>
#include <span>
#include <utility>

namespace Engine {
namespace {

// A text in a box of exactly its own width must not wrap because of rounding.
constexpr float Tolerance = 0.01f;

/// Takes off what fits into `room`, whole letters only, in reading order.
TextPiece TakeHead(const ShapedText& text, TextPiece& piece, float room, bool isOneNeeded) {
    const std::uint32_t count = piece.GlyphEnd - piece.FirstGlyph;
    const auto characterAt = [&](std::uint32_t i) { return text.GlyphRead(piece, i).Character; };
    std::uint32_t taken = 0;
    float width = 0;
    while (taken < count) {
        std::uint32_t next = taken;
        float letter = 0;
        // Glyphs of the same character, such as a letter and its accent, count as one, so no cut
        // parts them.
        do {
            letter += text.GlyphRead(piece, next++).Advance * piece.Size;
        } while (next < count && characterAt(next) == characterAt(taken));
        // Without this, AddBroken would begin new lines forever where a single letter is wider
        // than the line.
        const bool isNeeded = isOneNeeded && taken == 0;
        if (width + letter > room + Tolerance && !isNeeded) break;
        width += letter;
        taken = next;
    }

    TextPiece head = piece;
    // If all was taken, `piece` is left with Begin equal to End, which is how callers see that
    // nothing remains.
    head.End = taken < count ? characterAt(taken) : piece.End;
    head.Width = width;
    head.BreakAfter = TextPiece::LineBreak::Never;
    piece.Begin = head.End;
    piece.Width -= width;
    if (piece.IsRightToLeft()) {
        // Read from right to left, the head is the end of the range: of glyphs 10 to 14 with two
        // taken, it gets 13 and 14.
        head.FirstGlyph = piece.GlyphEnd -= taken;
    } else {
        head.GlyphEnd = piece.FirstGlyph += taken;
    }
    return head;
}

// Fills one line after another. `_width` counts all spaces so far, `_visibleWidth` stops at the
// last piece that is no space and becomes the line's width. Good for one Run, which moves the
// result out.
class Breaker {
public:
    Breaker(const ShapedText& text, float width, float lineHeight)
        : _text(text), _limit(width + Tolerance), _lineHeight(lineHeight) {}

    TextLines Run() {
        const auto& pieces = _text.Pieces;
        for (std::size_t first = 0; first < pieces.size();) {
            // What no line may end within: a word and the spaces behind it.
            std::size_t end = first;
            float width = 0;
            float visible = 0;
            do {
                width += pieces[end].Width;
                if (!pieces[end].IsSpace) visible = width;
            } while (pieces[end++].BreakAfter == TextPiece::LineBreak::Never &&
                     end < pieces.size());

            // Only the visible part must fit. In a width of 100 with 70 used, a word of 30 stays
            // even if a space of 10 follows; a word of 40 begins a new line.
            if (_width + visible > _limit && HasPieces()) EndLine();
            const bool isTooLong = visible > _limit;
            for (; first < end; ++first)
                isTooLong ? AddBroken(pieces[first]) : Add(pieces[first]);
            // Asks the original piece, since a head made by AddBroken has lost its break.
            if (pieces[end - 1].BreakAfter == TextPiece::LineBreak::Always) EndLine();
        }
        // Also after a break at the very end: the next letter would stand there.
        EndLine();
        return std::move(_lines);
    }

private:
    bool HasPieces() const { return _lines.Pieces.size() > _firstPiece; }

    void Add(const TextPiece& piece) {
        _lines.Pieces.push_back({piece});
        _width += piece.Width;
        if (!piece.IsSpace) _visibleWidth = _width;
    }

    void AddBroken(TextPiece piece) {
        _lines.HasBrokenWord = true;
        // Letters that are joined, as in Arabic, stay together whatever the width.
        while (!piece.IsSpace && !piece.IsRightToLeft() && _width + piece.Width > _limit) {
            // The head may be empty if the line already holds something. Then the line ends, and
            // the next round takes at least one letter.
            const TextPiece head = TakeHead(_text, piece, _limit - _width, !HasPieces());
            if (head.Begin != head.End) Add(head);
            if (piece.Begin == piece.End) return;
            EndLine();
        }
        Add(piece);
    }

    void EndLine() {
        TextLine line{.FirstPiece = static_cast<std::uint32_t>(_firstPiece),
                      .PieceEnd = static_cast<std::uint32_t>(_lines.Pieces.size()),
                      .Width = _visibleWidth};
        for (std::size_t i = _firstPiece; i < _lines.Pieces.size(); ++i)
            line.Size = std::max(line.Size, _lines.Pieces[i].Size);
        if (HasPieces()) {
            const TextPiece& first = _lines.Pieces[_firstPiece];
            line.Begin = first.Begin;
            line.IsRightToLeft = first.Level.Paragraph == 1;
        } else {
            // The text is empty or ended with a forced break. This line still needs a height and a
            // direction, so it borrows them from the text and the line above.
            line.Begin = static_cast<std::uint32_t>(_text.Characters.size());
            line.Size = _text.Size;
            line.IsRightToLeft = !_lines.Lines.empty() && _lines.Lines.back().IsRightToLeft;
        }

        const float height = (_text.Ascender + _text.Descender) * line.Size;
        float& total = _lines.Size.Y;
        // Extra height goes above each line but the first. With ascender 0.75, descender 0.25,
        // size 40 and line height 1.5, two base lines lie at -30 and -90, and the total is 100.
        if (!_lines.Lines.empty()) total += height * (_lineHeight - 1);
        line.BaseLine = -total - _text.Ascender * line.Size;
        total += height;
        _lines.Size.X = std::max(_lines.Size.X, line.Width);
        _lines.Lines.push_back(line);
        _firstPiece = _lines.Pieces.size();
        _width = _visibleWidth = 0;
    }

    const ShapedText& _text;
    const float _limit;
    const float _lineHeight;
    TextLines _lines;
    std::size_t _firstPiece = 0;  // of the present line
    float _width = 0;
    float _visibleWidth = 0;
};

/// The line's beginning with "…" behind it. Returns its width.
float AddShortened(const ShapedText& text, std::span<const PlacedPiece> line, float room,
                   std::vector<PlacedPiece>& kept) {
    const std::size_t first = kept.size();
    TextPiece ellipsis = text.Ellipsis;
    // The ellipsis gets its room first: of 80, an ellipsis of 12 leaves 68, which holds six
    // letters of 10, so the line becomes 72 wide.
    room -= ellipsis.Width;
    float width = 0;
    for (const PlacedPiece& piece : line) {
        TextPiece rest = piece;
        const TextPiece head = TakeHead(text, rest, room - width, false);
        if (head.Begin != head.End) kept.push_back({head});
        width += head.Width;
        ellipsis.Begin = ellipsis.End = head.End;
        // At the paragraph's level, "…" stands at the line's end even behind words that run the
        // other way.
        ellipsis.Level = {piece.Level.Paragraph, piece.Level.Paragraph};
        if (rest.Begin != rest.End) break;
    }
    // `first` protects the pieces of earlier lines, which share this vector.
    while (kept.size() > first && kept.back().IsSpace) {
        width -= kept.back().Width;
        kept.pop_back();
    }
    kept.push_back({ellipsis});
    return width + ellipsis.Width;
}

/// Turns the stretches that run from right to left, the innermost first.
void PutInVisualOrder(std::vector<PlacedPiece*>& pieces) {
    int highest = 0;
    for (const PlacedPiece* piece : pieces)
        highest = std::max<int>(highest, piece->Level.Own);
    // Deeper runs are turned again with those around them. Pieces A B C D E with levels 0 1 2 2 1
    // become A B D C E, then A E C D B.
    for (int level = highest; level > 0; --level) {
        const auto runsOn = [&](const PlacedPiece* piece) { return piece->Level.Own >= level; };
        for (auto begin = pieces.begin(); begin != pieces.end();) {
            begin = std::find_if(begin, pieces.end(), runsOn);
            const auto end = std::find_if_not(begin, pieces.end(), runsOn);
            std::reverse(begin, end);
            begin = end;
        }
    }
}

float ShareOnTheLeft(HorizontalAlignment alignment, bool isRightToLeft) {
    switch (alignment) {
        case HorizontalAlignment::Start:
            return isRightToLeft ? 1.0f : 0.0f;
        case HorizontalAlignment::Left:
            return 0;
        case HorizontalAlignment::Center:
            return 0.5f;
        case HorizontalAlignment::Right:
            return 1;
    }
    return 0;
}

}  // namespace

TextLines TextLines::Break(const ShapedText& text, float width, float lineHeight) {
    return Breaker(text, width, lineHeight).Run();
}

void TextLines::Shorten(const ShapedText& text, Vector2 room) {
    const auto bottomOf = [&](const TextLine& line) {
        return text.Descender * line.Size - line.BaseLine;
    };
    std::size_t count = Lines.size();
    // The first line stays however low the room is, so Lines.back() exists below.
    while (count > 1 && bottomOf(Lines[count - 1]) > room.Y + Tolerance)
        --count;
    const bool isCutBelow = count < Lines.size();
    Lines.resize(count);

    std::vector<PlacedPiece> kept;
    Size = {0, bottomOf(Lines.back())};
    for (TextLine& line : Lines) {
        const auto pieces =
            std::span(Pieces).subspan(line.FirstPiece, line.PieceEnd - line.FirstPiece);
        line.FirstPiece = static_cast<std::uint32_t>(kept.size());
        const bool isCut =
            line.Width > room.X + Tolerance || (isCutBelow && &line == &Lines.back());
        if (isCut) {
            line.Width = AddShortened(text, pieces, room.X, kept);
        } else {
            kept.insert(kept.end(), pieces.begin(), pieces.end());
        }
        line.PieceEnd = static_cast<std::uint32_t>(kept.size());
        Size.X = std::max(Size.X, line.Width);
    }
    // Replaced only now, because the spans above look into the old pieces.
    Pieces = std::move(kept);
}

void TextLines::Place(float width, HorizontalAlignment alignment) {
    std::vector<PlacedPiece*> order;
    for (TextLine& line : Lines) {
        // Without a width, the widest line sets the room. Slack may be negative: a centered line
        // of 120 in 100 starts at -10.
        const float slack = (width == Unlimited ? Size.X : width) - line.Width;
        line.X = slack * ShareOnTheLeft(alignment, line.IsRightToLeft);

        order.clear();
        for (std::uint32_t i = line.FirstPiece; i < line.PieceEnd; ++i)
            order.push_back(&Pieces[i]);
        // Spaces at the end hang over on the side to which the text runs.
        float x = line.X;
        // At the paragraph's level these spaces move to the outer end. If that is the left, with
        // line.X at 30 and a space of 5, placing starts at 25 and the visible text at 30.
        for (auto last = order.rbegin(); last != order.rend() && (*last)->IsSpace; ++last) {
            (*last)->Level.Own = (*last)->Level.Paragraph;
            if (line.IsRightToLeft) x -= (*last)->Width;
        }
        PutInVisualOrder(order);
        for (PlacedPiece* piece : order) {
            piece->X = x;
            x += piece->Width;
        }
    }
}

}  // namespace Engine
