/*
 * Draws the line as one quad per segment, whose Edge data gives the brush a box with round ends.
 * Neighbouring boxes overlap in those ends, which forms the joints.
 */
#include "engine/ui/Polyline.h"

#include "engine/scene/Register.h"
#include "engine/ui/LookHash.h"

namespace Engine {

REGISTER_COMPONENT(Polyline);

// Hashes the colour, thickness and points that Draw reads, so a change to one of them changes the
// look.
std::size_t Polyline::Look() const {
    std::size_t look = LookHash::Of(Color, Thickness, Points.size());
    for (const Vector2 point : Points)
        look = LookHash::Of(look, point);
    return look;
}

void Polyline::Draw(const Brush& brush) {
    const float radius = Thickness / 2;
    for (std::size_t i = 1; i < Points.size(); ++i) {
        const Vector2 from = Points[i - 1];
        const Vector2 way = Points[i] - from;
        const float length = way.Length();
        // Two equal points in a row have no direction; dividing by their distance would divide by
        // zero.
        if (length <= 0) continue;
        const Vector2 along = way / length;
        const Vector2 across{-along.Y, along.X};
        const Vector2 middle = from + way / 2;
        // A segment 100 long and 6 thick gets {53, 3}, so its round ends are centred on the
        // points.
        const Vector2 half{length / 2 + radius, radius};
        const Vector2 reach = half + Vector2{1.5f, 1.5f};  // a unit more for the smooth edge
        const auto corner = [&](float x, float y) {
            const Vector2 fromCenter{x * reach.X, y * reach.Y};
            DrawVertex vertex =
                brush.Vertex(middle + along * fromCenter.X + across * fromCenter.Y, {0, 0}, Color);
            vertex.Edge = {fromCenter, half, radius, 0};
            return vertex;
        };
        brush.Add({corner(-1, -1), corner(1, -1), corner(1, 1), corner(-1, 1)});
    }
}

}  // namespace Engine
