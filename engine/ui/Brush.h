#pragma once

#include <array>

#include "engine/render/DrawList.h"
#include "engine/ui/Rect.h"

namespace Engine {

/// Where and how an element is to be drawn.
struct Brush {
    DrawList& List;
    Matrix4 ToCanvas;  // from the element's own space
    float Opacity = 1;
    int Clip = -1;
    DrawEffect Effect = {};

    PackedColor Tint(Color color) const { return color.WithAlpha(color.A * Opacity); }
    DrawVertex Vertex(Vector2 place, Vector2 texCoord, Color color) const {
        return {ToCanvas.TransformPoint({place.X, place.Y, 0}), texCoord, Tint(color), {}};
    }
    void Add(const DrawVertex (&corners)[4], TextureId texture = TextureId::None) const {
        List.AddQuad(
            corners,
            {.Kind = DrawKind::Picture, .Texture = texture, .Clip = Clip, .Effect = Effect});
    }
};

}  // namespace Engine
