#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Vector2.h"

namespace Engine {

/// The closed lines around a glyph or any other shape, y up. Curves become short lines.
class Outline {
public:
    struct Line {
        Vector2 From;
        Vector2 To;
    };

    void MoveTo(Vector2 point);
    void LineTo(Vector2 point);
    void CurveTo(Vector2 control, Vector2 control2, Vector2 point);
    void Close();

    const std::vector<Line>& Lines() const { return _lines; }
    Vector2 Min() const { return _min; }
    Vector2 Max() const { return _max; }

private:
    std::vector<Line> _lines;
    Vector2 _start;
    Vector2 _at;
    Vector2 _min;
    Vector2 _max;
};

/// For each pixel, how far its centre lies inside the outline (above 0.5) or outside (below it).
struct DistanceField {
    int Width = 0;
    int Height = 0;
    /// The outline's origin, in pixels from the field's bottom left.
    Vector2 Origin;
    std::vector<std::uint8_t> Pixels;  // the top row first

    /// One unit of the outline is a pixel. 0 and 1 are reached `spread` pixels from the outline,
    /// and so much room is left around it.
    static DistanceField Of(const Outline& outline, int spread);
};

}  // namespace Engine
