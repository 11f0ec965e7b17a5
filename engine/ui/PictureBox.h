#pragma once

#include "engine/ui/Brush.h"

namespace Engine {

/// A picture over a box with smooth edges, which may be shown in parts.
struct PictureBox {
    Rect Box;
    Engine::Color Color;
    TextureId Texture = TextureId::None;
    float Corner = 0;

    void Draw(const Brush& brush) const { DrawPart(brush, {{0, 0}, {1, 1}}, {{0, 0}, {1, 1}}); }
    /// Shares of the box from the bottom left, and of the picture from its top left: at Min of the
    /// part shows Min.X and Max.Y of the texture.
    void DrawPart(const Brush& brush, const Rect& part, const Rect& texture) const;
    /// A corner of a part that is put together by hand.
    DrawVertex Vertex(const Brush& brush, Vector2 share, Vector2 texCoord) const;
};

}  // namespace Engine
