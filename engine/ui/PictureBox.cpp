/*
 * Draws a box, or a part of it, as a quad whose vertices carry what a smooth, rounded edge needs:
 * the offset from the centre, the half size and the corner radius.
 */
#include "engine/ui/PictureBox.h"

#include <algorithm>

namespace Engine {

DrawVertex PictureBox::Vertex(const Brush& brush, Vector2 share, Vector2 texCoord) const {
    const Vector2 half = Box.Size() * 0.5f;
    // Outer sides reach a little beyond the box, for the outer half of their smooth edge.
    constexpr float Margin = 1.5f;
    // Only sides at 0 or 1 move out; cuts inside the box stay, so neighbouring parts meet without
    // overlapping.
    const auto beyond = [](float s) { return s <= 0 ? -Margin : s >= 1 ? Margin : 0.0f; };
    const Vector2 place = Box.At(share) + Vector2{beyond(share.X), beyond(share.Y)};
    DrawVertex vertex = brush.Vertex(place, texCoord, Color);
    // A box of 40 by 20 allows a corner of 10 at most.
    vertex.Edge = {place - Box.Center(), half, std::clamp(Corner, 0.0f, std::min(half.X, half.Y)),
                   0};
    return vertex;
}

void PictureBox::DrawPart(const Brush& brush, const Rect& part, const Rect& texture) const {
    if (part.Max.X <= part.Min.X || part.Max.Y <= part.Min.Y) return;
    brush.Add({Vertex(brush, part.Min, {texture.Min.X, texture.Max.Y}),
               Vertex(brush, {part.Max.X, part.Min.Y}, texture.Max),
               Vertex(brush, part.Max, {texture.Max.X, texture.Min.Y}),
               Vertex(brush, {part.Min.X, part.Max.Y}, texture.Min)},
              Texture);
}

}  // namespace Engine
