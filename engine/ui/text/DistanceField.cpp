/*
 * Turns a closed outline into a picture of distances to its edge. Outline collects straight lines,
 * splitting curves on the way, and tracks their bounds. DistanceField::Of shifts these lines into
 * a pixel grid, counts windings to tell inside from outside, drops the lines that lie within
 * overlapping parts, and then lets each remaining line lower the squared distances of the pixels
 * near it. Distance and side are joined in one byte per pixel at the very end.
 */
#include "engine/ui/text/DistanceField.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

// Lines of a curve stay within a fortieth of a pixel of it.
int LinesFor(float bend) {
    // A bend of 3 gives sqrt(15), about 3.9, so 4 lines. A bend of 0 still gives one line, without
    // which the curve's end would not be reached.
    return std::clamp(static_cast<int>(std::ceil(std::sqrt(bend * 5))), 1, 32);
}

float Cross(Vector2 a, Vector2 b) {
    return a.X * b.Y - a.Y * b.X;
}

/// The first pixel whose centre lies at `place` or beyond it.
int PixelFrom(float place) {
    return static_cast<int>(std::ceil(place - 0.5f));
}

/// Squared distances from the pixels of a row to a line, kept where they are smaller.
void Approach(const Outline::Line& line, float y, int first, int last, float* row) {
    const Vector2 along = line.To - line.From;
    // The lower bound keeps a line of almost no length from dividing by zero; it then acts as a
    // point.
    const float length2 = std::max(Dot(along, along), 1e-12f);
    const float dy = y - line.From.Y;
    const float startX = 0.5f - line.From.X;
    const float stepX = along.X / length2;
    const float shareY = dy * along.Y / length2;
    // The nearest point of the line lies at `share` of its length, held between its two ends. For
    // a line from (0, 0) to (4, 0) and the pixel centre (1.5, 2.5) the share is 0.375 and the
    // squared distance 6.25.
    for (int x = first; x < last; ++x) {
        const float dx = static_cast<float>(x) + startX;
        const float share = std::min(std::max(dx * stepX + shareY, 0.0f), 1.0f);
        const float awayX = dx - share * along.X;
        const float awayY = dy - share * along.Y;
        row[x] = std::min(row[x], awayX * awayX + awayY * awayY);
    }
}

/// How often the outline runs around each pixel, rows from the bottom up.
std::vector<int> WindingsOf(const std::vector<Outline::Line>& lines, int width, int height) {
    std::vector<int> windings(static_cast<std::size_t>(width * height));
    for (const auto& [from, to] : lines) {
        const int direction = from.Y < to.Y ? 1 : -1;
        const auto [bottom, top] = std::minmax(from.Y, to.Y);
        // The upper end is left out, so a corner at the height of a pixel's centre counts once
        // where two rising lines meet. A level line has no rows at all, which keeps the division
        // below from meeting zero.
        for (int row = PixelFrom(bottom); row < PixelFrom(top); ++row) {
            const float share = (static_cast<float>(row) + 0.5f - from.Y) / (to.Y - from.Y);
            const int x = PixelFrom(from.X + (to.X - from.X) * share);
            windings[static_cast<std::size_t>(row * width + x)] += direction;
        }
    }
    // Each crossing so far marks only the first pixel to its right; the running sum carries it on.
    // Marks of 1 at pixel 3 and -1 at pixel 6 give 1 in pixels 3 to 5. The sum may run on into the
    // next row because a closed outline's marks cancel out within each row.
    for (std::size_t i = 1; i < windings.size(); ++i)
        windings[i] += windings[i - 1];
    return windings;
}

int WindingAt(Vector2 point, const std::vector<Outline::Line>& lines) {
    // Without branches, because overlapping letters ask for it a hundred times.
    int winding = 0;
    for (const auto& [from, to] : lines) {
        // 1 for a line that passes the point's height upwards, -1 for one downwards, 0 for the
        // others. Multiplied by it, the side is negative just for lines left of the point, so the
        // signs agree with those of WindingsOf.
        const int rises = int(from.Y <= point.Y) - int(to.Y <= point.Y);
        const float side = Cross(to - from, point - from) * static_cast<float>(rises);
        winding += side < 0 ? rises : 0;
    }
    return winding;
}

/// The parts of a line that divide inside from outside.
void AddEdges(const Outline::Line& line, const std::vector<Outline::Line>& lines,
              std::vector<Outline::Line>& edges) {
    const Vector2 along = line.To - line.From;
    std::vector<float> cuts{0, 1};
    for (const Outline::Line& other : lines) {
        const float from = Cross(along, other.From - line.From);
        const float to = Cross(along, other.To - line.From);
        // Parallel lines, and the line itself, end here too, so the division below is never by
        // zero. With 2 and -6 the crossing lies at 2 / 8, a quarter of the way along the other
        // line.
        if (from * to > 0 || from == to) continue;  // all on one side
        const Vector2 crossing = Lerp(other.From, other.To, from / (from - to));
        const float place = Dot(crossing - line.From, along) / Dot(along, along);
        if (place > 0 && place < 1) cuts.push_back(place);
    }
    std::ranges::sort(cuts);

    // A hundredth of a pixel to the left of the line's direction, to probe both sides of each
    // piece. Between two cuts the sides can't change, so its middle speaks for the whole piece.
    const Vector2 aside = Vector2{-along.Y, along.X} * (0.01f / along.Length());
    for (std::size_t i = 1; i < cuts.size(); ++i) {
        const Vector2 middle = line.From + along * ((cuts[i - 1] + cuts[i]) / 2);
        const bool isLeftInside = WindingAt(middle + aside, lines) != 0;
        const bool isRightInside = WindingAt(middle - aside, lines) != 0;
        if (isLeftInside != isRightInside)
            edges.push_back({line.From + along * cuts[i - 1], line.From + along * cuts[i]});
    }
}

/// Letters may be put together from parts that overlap, such as a C and its cedilla. Lines inside
/// them are no edges.
std::vector<Outline::Line> EdgesOf(const std::vector<Outline::Line>& lines,
                                   const std::vector<int>& windings, int width) {
    // Spares most lines the costly search for crossings, which passes over all lines again for
    // each piece. The box is widened by a pixel on each side; a spread of at least 2 keeps it
    // within the field.
    const auto isNearOverlap = [&](const Outline::Line& line) {
        const auto [left, right] = std::minmax(line.From.X, line.To.X);
        const auto [bottom, top] = std::minmax(line.From.Y, line.To.Y);
        for (int y = static_cast<int>(bottom) - 1; y <= static_cast<int>(top) + 1; ++y)
            for (int x = static_cast<int>(left) - 1; x <= static_cast<int>(right) + 1; ++x)
                if (std::abs(windings[static_cast<std::size_t>(y * width + x)]) > 1) return true;
        return false;
    };
    std::vector<Outline::Line> edges;
    for (const Outline::Line& line : lines) {
        if (isNearOverlap(line)) {
            AddEdges(line, lines, edges);
        } else {
            edges.push_back(line);
        }
    }
    return edges;
}

}  // namespace

void Outline::MoveTo(Vector2 point) {
    _start = _at = point;
}

void Outline::LineTo(Vector2 point) {
    // A line without length has no direction to work with. Close relies on this as well when the
    // shape already ends at its start.
    if (point == _at) return;
    // The bounds begin at the first line's start, or their initial values would be counted as a
    // point of the shape.
    if (_lines.empty()) _min = _max = _at;
    _min = {std::min({_min.X, _at.X, point.X}), std::min({_min.Y, _at.Y, point.Y})};
    _max = {std::max({_max.X, _at.X, point.X}), std::max({_max.Y, _at.Y, point.Y})};
    _lines.push_back({_at, point});
    _at = point;
}

void Outline::CurveTo(Vector2 control, Vector2 control2, Vector2 point) {
    const Vector2 from = _at;
    // Both lengths are 0 when the control points are evenly spaced on a straight line, and grow
    // the more the curve departs from that.
    const int count = LinesFor(3 * std::max((from - control * 2 + control2).Length(),
                                            (control - control2 * 2 + point).Length()));
    for (int i = 1; i <= count; ++i) {
        const float t = static_cast<float>(i) / static_cast<float>(count);
        const Vector2 middle = Lerp(control, control2, t);
        LineTo(Lerp(Lerp(Lerp(from, control, t), middle, t),
                    Lerp(middle, Lerp(control2, point, t), t), t));
    }
}

void Outline::Close() {
    LineTo(_start);
}

DistanceField DistanceField::Of(const Outline& outline, int spread) {
    DistanceField field;
    if (outline.Lines().empty()) return field;
    const auto room = static_cast<float>(spread);
    // Whole pixels, so the shape keeps its place within a pixel. With a spread of 4 and a left
    // edge at -1.3 the origin is 6 and the edge lands at 4.7.
    field.Origin = {room - std::floor(outline.Min().X), room - std::floor(outline.Min().Y)};
    field.Width = static_cast<int>(std::ceil(outline.Max().X) + field.Origin.X) + spread;
    field.Height = static_cast<int>(std::ceil(outline.Max().Y) + field.Origin.Y) + spread;

    std::vector<Outline::Line> lines = outline.Lines();
    for (Outline::Line& line : lines)
        line = {line.From + field.Origin, line.To + field.Origin};
    const std::vector<int> windings = WindingsOf(lines, field.Width, field.Height);
    // Starting at the square of the spread caps the distance, so that the final values stay
    // between 0 and 1 and lines need to visit only pixels within that reach.
    std::vector<float> distances(windings.size(), room * room);
    for (const Outline::Line& line : EdgesOf(lines, windings, field.Width)) {
        const auto [left, right] = std::minmax(line.From.X, line.To.X);
        const auto [bottom, top] = std::minmax(line.From.Y, line.To.Y);
        const int first = std::max(0, static_cast<int>(left - room));
        const int last = std::min(field.Width, static_cast<int>(right + room) + 1);
        const int firstRow = std::max(0, static_cast<int>(bottom - room));
        const int lastRow = std::min(field.Height, static_cast<int>(top + room) + 1);
        for (int row = firstRow; row < lastRow; ++row)
            Approach(line, static_cast<float>(row) + 0.5f, first, last,
                     &distances[static_cast<std::size_t>(row * field.Width)]);
    }

    field.Pixels.resize(windings.size());
    for (int row = 0; row < field.Height; ++row) {
        std::uint8_t* pixels =
            &field.Pixels[static_cast<std::size_t>((field.Height - 1 - row) * field.Width)];
        for (int x = 0; x < field.Width; ++x) {
            const auto at = static_cast<std::size_t>(row * field.Width + x);
            const float side = windings[at] != 0 ? 0.5f : -0.5f;
            // With a spread of 4, a pixel 1 inside gets 0.625 and is stored as 159; one as far
            // outside gets 0.375, stored as 96.
            pixels[x] = static_cast<std::uint8_t>(
                (0.5f + side * std::sqrt(distances[at]) / room) * 255 + 0.5f);
        }
    }
    return field;
}

}  // namespace Engine
